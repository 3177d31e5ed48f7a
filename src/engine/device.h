#pragma once

#include <string>

// What the program asks of the phone itself.
class Device {
  public:
    static void Quit();
    static bool WantsToQuit();
    static void OpenWebAddress(const std::string& address);
    static const std::string& LastWebAddress();  // for the pilot, which opens no browser

  private:
    friend class App;
    static void Start();  // a new run of the program has not been asked to quit
};
