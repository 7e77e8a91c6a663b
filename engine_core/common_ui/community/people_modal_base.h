#pragma once

#include "engine_core/common_ui/community/community_user_scroll.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// A window with a list of people. Requests that a row's button starts belong to the window, since a list that is filled
// again makes new rows. After each answer the window calls `ShowUsers`.
template <class TWindow>
class PeopleModalBase : public ModalBase<TWindow> {
protected:
    Link<CommunityUserScroll> users;

    // Updates the list: who doesn't belong there any more leaves it, and all others stay in place.
    virtual void ShowUsers() = 0;
    // A window above this one may have followed, cheered or blocked somebody.
    void OnOpened() override { ShowUsers(); }

    void BindUsers() {
        using Row = CommunityUserScrollItem;
        BindAction(&Row::followButton, &Follow);
        BindAction(&Row::unfollowButton, &Unfollow);
        BindAction(&Row::yellButton, &Cheer);
        BindAction(&Row::unblockButton, &Unblock);
        auto open = [](const Person& user, CancellationToken token) {
            return Open<UserProfileModal>({.uMasterId = user.uMasterId}, std::move(token));
        };
        this->OnTap(users, open);
        this->OnHold(users, open);
    }

private:
    using Person = networking::UserCommunityUserStatus;
    using Action = Task<bool> (*)(Person user, CancellationToken token);

    void BindAction(Link<CommonButton> CommunityUserScrollItem::* button, Action action) {
        this->OnTapIn(users, button, [this, action](const Person& user, CancellationToken token) {
            return Do(action, user, std::move(token));
        });
    }
    Task<> Do(Action action, Person user, CancellationToken token) {
        co_await action(std::move(user), std::move(token));
        ShowUsers();
    }
};

}  // namespace engine_core::common_ui
