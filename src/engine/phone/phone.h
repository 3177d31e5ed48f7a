#pragma once

class AppleSignIn;
class GamesServices;
class PushMessages;
class SocialNetwork;
class StoreBilling;

// The services that the phone's system and its makers offer to apps. On this machine local stand-ins take
// their place (engine/phone/local_phone.h).
struct Phone {
    static Phone& Get();

    SocialNetwork& social;
    GamesServices& games;
    AppleSignIn& apple;
    PushMessages& push;
    StoreBilling& store;
};
