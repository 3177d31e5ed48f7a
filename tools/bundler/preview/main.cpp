// preview BUNDLE TEMPLATE OUT.png [SECONDS [WIDTH HEIGHT]] [PATH=STATE ...]
//
// Takes a picture of one template after some time. PATH=STATE plays an animation first, PATH+ and PATH- show
// and hide an object, PATH@X moves one sideways.

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <string>

#include "engine/app.h"
#include "engine/bundles/bundle.h"
#include "engine/bundles/resources.h"
#include "engine/draw/renderer.h"
#include "engine/motion/animation.h"
#include "engine/motion/skeleton.h"
#include "engine/world.h"

namespace {

std::shared_ptr<Bundle> OpenBundle(const std::string& name, std::string& error) {
    // The first folder wins: when the file is there but can't be opened, the second folder isn't
    // tried.
    for (const char* folder : {"/and/", "/remote/"}) {
        std::string path = CONTENT_FOLDER + std::string(folder) + name + ".asb";
        if (std::filesystem::exists(path)) return Bundle::OpenFile(path, error);
    }
    error = "There is no bundle \"" + name + "\".";
    return nullptr;
}

// The caller keeps `bundle` for as long as the template is shown.
TemplateRef FindTemplate(const std::string& bundleName, const char* name, std::shared_ptr<Bundle>& bundle,
                         std::string& error) {
    // These templates don't come from a bundle file, so `bundle` stays null.
    if (bundleName == "app") return Resources::LoadTemplate(name);
    bundle = OpenBundle(bundleName, error);
    return bundle ? bundle->FindTemplate(name) : nullptr;
}

// The first of the four signs splits the wish, so a path can't contain one itself. "Door=open"
// asks the object "Door" for the state "open", and "+" alone shows the root. A wish whose object
// isn't found is reported, but the picture is still taken.
void Apply(Object* root, const std::string& wish) {
    size_t sign = wish.find_first_of("=+@-");
    Object* object = sign == std::string::npos ? nullptr
                     : sign == 0               ? root
                                               : root->Find(wish.substr(0, sign));
    if (!object) {
        std::fprintf(stderr, "nothing to do for \"%s\"\n", wish.c_str());
    } else if (wish[sign] == '@') {
        object->SetX(float(std::atof(wish.c_str() + sign + 1)));
    } else if (wish[sign] != '=') {
        object->SetActive(wish[sign] == '+');
    } else if (Skeleton* figure = object->Get<Skeleton>()) {
        // An object with both a Skeleton and an Animator plays the state on the Skeleton alone.
        figure->Play(wish.substr(sign + 1), true);
    } else if (Animator* animator = object->Get<Animator>()) {
        animator->Play(wish.substr(sign + 1));
    }
}

}  // namespace

// Returns 2 when arguments are missing, 1 when there is no template or the picture can't be saved,
// else 0.
int main(int count, char** arguments) {
    if (count < 4) {
        std::fprintf(stderr,
                     "usage: preview BUNDLE TEMPLATE OUT.png [SECONDS [WIDTH HEIGHT]] [PATH=STATE ...]\n");
        return 2;
    }
    int next = 4;
    // Takes the next argument if it begins with a digit, else leaves it for the wishes. After
    // "OUT.png 2 Door+" the time is 2, and width and height keep their defaults. By this rule "-1"
    // and ".5" are no numbers.
    auto number = [&](double otherwise) {
        bool given = next < count && std::isdigit(static_cast<unsigned char>(arguments[next][0]));
        return given ? std::atof(arguments[next++]) : otherwise;
    };
    double seconds = number(0.5);
    AppOptions options;
    options.contentFolder = CONTENT_FOLDER;
    // Several pictures may be taken at once, and none keeps anything.
    const auto data = std::filesystem::temp_directory_path() / ("preview" + std::to_string(getpid()));
    options.dataFolder = data.string();
    options.width = int(number(options.width));
    options.height = int(number(options.height));
    options.offscreen = options.manualClock = true;
    std::string error;
    std::shared_ptr<Bundle> bundle;
    const auto startNothing = [] {};
    const bool open = App::Open(options, startNothing, error);
    // Stands before the return below, so that the folder is removed even when opening fails or
    // there is no such template.
    std::filesystem::remove_all(data);
    TemplateRef found = open ? FindTemplate(arguments[1], arguments[2], bundle, error) : nullptr;
    if (!found) {
        std::fprintf(stderr, "%s\n", error.empty() ? "there is no such template" : error.c_str());
        return 1;
    }
    Object* root = found->Instantiate(nullptr);
    root->SetActive(true);
    // The wishes come before the first frame, so that animations have the whole time to run.
    for (; next < count; ++next)
        Apply(root, arguments[next]);
    for (double time = 0; time < seconds; time += 1.0 / 60)
        App::StepFrame(1.0f / 60);
    // With SECONDS 0 the loop above runs no frame, and this is the only one before the picture.
    App::StepFrame(0);
    bool saved = Renderer::Get().SavePicture(arguments[3]);
    const DrawCounts& counts = Renderer::Get().LastCounts();
    std::printf("%d rectangles in %d batches\n", counts.rectangles, counts.batches);
    App::Close();
    return saved ? 0 : 1;
}
