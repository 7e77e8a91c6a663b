#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"

// Use this in the .cpp file of a part:
//
//     DEFINE_USER_DATA(GiftData, UserGiftData)
//     ON_REPLY(GiftBoxReceive) { User().GiftData().Set(response.giftList); }
//
// If the part has a function `UpdateDataFromApiResponseBase`, that is called with the common part of every reply.
#define DEFINE_USER_DATA(Name, Class)  \
    Class& UserData::Name() {          \
        return Get<Class>(Part::Name); \
    }                                  \
    static const int Name##IsAPart = UserData::Follow(UserData::Part::Name, &UserData::Name);

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

#define PART(Name, Class) class Class;
#include "engine_core/common_data/users/user_data_parts.inc"
#undef PART

// The server's data about the player. Only replies change it, and screens read and watch it. Whatever a reply doesn't
// mention stays.
//
// Each part is a class of its own with its own header; include that as well.
class UserData {
public:
    UserData();
    ~UserData();

#define PART(Name, Class) Class& Name();
#include "engine_core/common_data/users/user_data_parts.inc"
#undef PART

    // Called for every reply, before its own hooks.
    void UpdateFromEveryReply(const networking::AppAPIResponseBase& response);

    enum class Part : uint8_t {
#define PART(Name, Class) Name,
#include "engine_core/common_data/users/user_data_parts.inc"
#undef PART
    };
    template <class T>
    static int Follow(Part place, T& (UserData::*)()) {
        if constexpr (requires(T& part) { &T::UpdateDataFromApiResponseBase; }) {
            Followers()[place] = [](UserData& user, Part place, const networking::AppAPIResponseBase& response) {
                user.Get<T>(place).UpdateDataFromApiResponseBase(response);
            };
        }
        return 0;
    }

private:
    using Follower = void (*)(UserData& user, Part place, const networking::AppAPIResponseBase& response);
    static std::map<Part, Follower>& Followers();

    template <class T>
    T& Get(Part place) {
        std::shared_ptr<void>& part = parts[place];
        if (!part) part = std::make_shared<T>();
        return *static_cast<T*>(part.get());
    }

    std::map<Part, std::shared_ptr<void>> parts;
};

// Holds the data of the present player. Each login releases them and starts with new ones.
class UserDataManager : public Singleton<UserDataManager> {
public:
    common_data::UserData& UserData() { return userData; }

protected:
    // Also releases all other data that are kept about a player.
    void OnRelease() override;

private:
    common_data::UserData userData;
};

}  // namespace engine_core::common_data

namespace engine_core {

inline common_data::UserData& User() {
    return common_data::UserDataManager::Instance().UserData();
}

}  // namespace engine_core
