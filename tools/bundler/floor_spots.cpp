/*
 * Builds the table of tappable places by walking the floor's layout and merging the result into a
 * text file. AddMachines goes down the tree, adds up positions and scales, and turns each element
 * with a complete spot into a finished row, sorted by layer. MakeSpotTable then copies the file
 * line by line and puts those rows where the line "machines" stands.
 */
#include "bundler/floor_spots.h"

#include <cmath>
#include <map>
#include <sstream>

#include "bundler/layout_expander.h"
#include "bundler/names.h"

namespace {

struct Place {
    double x = 0, y = 0, scale = 1;
    int layer = 0;  // of the map: the machine stands somewhere below its object "Layer1" or "Layer2"
};

struct Machine {
    // The row is ready to print; x and width are kept to find machines that overlap.
    std::string name, row;
    double x, width;
};
using Machines = std::multimap<int, Machine>;  // by layer

// The place comes by value, so what one child adds doesn't reach its siblings.
void AddMachines(const pugi::xml_node& element, Place place, Machines& machines, Problems& problems) {
    const std::string name = element.attribute("name").value();
    if (name == "Layer1" || name == "Layer2") place.layer = name.back() - '0';
    // The offset counts in the parent's scale, so the element's own scale comes after it: x = 40
    // under a parent at 100 with scale 0.5 gives 120.
    place.x += element.attribute("x").as_double() * place.scale;
    place.y += element.attribute("y").as_double() * place.scale;
    place.scale *= element.attribute("scale").as_double(1);
    double width = 0, height = 0;
    int code = 0, walkTo = 0;
    if (std::istringstream spot(element.attribute("spot").value());
        spot >> code >> width >> height >> walkTo) {
        std::ostringstream row;
        row << name << ' ' << code << ' ' << place.layer << ' ' << NumberText(place.x) << ' ' << walkTo << ' '
            << NumberText(place.x - width / 2) << ' ' << NumberText(place.x + width / 2) << ' '
            << NumberText(place.y + height) << ' ' << NumberText(place.y) << " \"\" end\n";
        // Neighbours in one layer may overlap by up to 5 units. Two machines 160 wide are reported
        // at a distance of 154, but not at 156.
        constexpr double kTouching = 5;
        for (auto [other, end] = machines.equal_range(place.layer); other != end; ++other)
            if (std::abs(other->second.x - place.x) + kTouching < (other->second.width + width) / 2)
                problems.Add(element.attribute(kAt).value(), name + " stands upon " + other->second.name +
                                                                 ", whose x is " +
                                                                 NumberText(other->second.x));
        // Added after the check, so a machine doesn't meet itself and each pair is compared once.
        // One that overlaps still gets its row.
        machines.emplace(place.layer, Machine{name, row.str(), place.x, width});
    }
    for (const pugi::xml_node& child : element.children())
        AddMachines(child, place, machines, problems);
}

}  // namespace

std::string MakeSpotTable(const std::string& spotsFile, const pugi::xml_node& templates, Problems& problems) {
    std::string text;
    if (!ReadWholeFile(spotsFile, text)) problems.Add(spotsFile, "can't be read");
    std::istringstream lines(text);
    std::ostringstream table;
    Machines machines;
    AddMachines(templates, {}, machines, problems);
    for (std::string line; std::getline(lines, line);) {
        // The line must match exactly; one with a space behind it is copied like the others.
        if (line != "machines") {
            table << line << '\n';
            continue;
        }
        // Lower layers come first, and within a layer the order of the layout is kept.
        for (const auto& [layer, machine] : machines)
            table << machine.row;
    }
    return table.str();
}
