#pragma once

#include "engine_core/pages/page_manager_base.h"
#include "framework/core/boxed.h"

namespace engine_core::pages {

class IChildPageManager {
public:
    virtual ~IChildPageManager() = default;

    // Back to where the section begins, unless it is there.
    virtual void TryOpenFirstPage() = 0;
};

// In its forms: <TPageEnum>, <TParentManager, TPageEnum> and <TParentManager, TArgs, TPageEnum>.
template <class...>
class ChildPageManagerBase;

// A section of the game: a page manager that is a page of another one. It comes and goes with an animation where its
// template has one. Derived classes open their first page in their pre-open.
template <>
class ChildPageManagerBase<> : public PageManagerBase<>, public IChildPageManager {
protected:
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnPreClose() override;
};

template <class TPageEnum>
class ChildPageManagerBase<TPageEnum> : public PageManagerBase<TPageEnum, ChildPageManagerBase<>> {
public:
    void TryOpenFirstPage() override {
        if (this->CurrentPageType() != FirstPageType()) this->OpenPage(FirstPageType());
    }

protected:
    virtual TPageEnum FirstPageType() const { return {}; }
    std::string GetPagePrefabAddress(TPageEnum pageType) const override { return this->PageAddress(pageType); }
};

// A section that knows its manager's class.
template <class TParentManager, class TPageEnum>
class ChildPageManagerBase<TParentManager, TPageEnum> : public ChildPageManagerBase<TPageEnum> {
public:
    // None without a manager.
    Ref<TParentManager> Manager() const { return Cast<TParentManager>(Page::Manager()); }
};

// A section that is opened with arguments.
template <class TParentManager, class TArgs, class TPageEnum>
class ChildPageManagerBase<TParentManager, TArgs, TPageEnum> : public ChildPageManagerBase<TParentManager, TPageEnum> {
protected:
    // The defaults if it was opened without any.
    const TArgs& Arguments() const { return UnboxOrDefault<TArgs>(this->OpenArguments()); }
};

}  // namespace engine_core::pages
