#include "bundler/floor_spots.h"

#include <map>
#include <sstream>

#include "bundler/names.h"

namespace {

struct Place {
    double x = 0, y = 0, scale = 1;
    int layer = 0;  // of the map: the machine stands somewhere below its object "Layer1" or "Layer2"
};

using Rows = std::multimap<int, std::string>;  // by layer

void AddMachines(const pugi::xml_node& element, Place place, Rows& rows) {
    const std::string name = element.attribute("name").value();
    if (name == "Layer1" || name == "Layer2") place.layer = name.back() - '0';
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
        rows.emplace(place.layer, row.str());
    }
    for (const pugi::xml_node& child : element.children())
        AddMachines(child, place, rows);
}

}  // namespace

std::string MakeSpotTable(const std::string& spotsFile, const pugi::xml_node& templates, Problems& problems) {
    std::string text;
    if (!ReadWholeFile(spotsFile, text)) problems.Add(spotsFile, "can't be read");
    std::istringstream lines(text);
    std::ostringstream table;
    Rows machines;
    AddMachines(templates, {}, machines);
    for (std::string line; std::getline(lines, line);) {
        if (line != "machines") {
            table << line << '\n';
            continue;
        }
        for (const auto& [layer, row] : machines)
            table << row;
    }
    return table.str();
}
