#pragma once

#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/training/training_page_args.h"
#include "platform/assets/assets.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

class TrainingRootPageManager;

// A chain of pages within a run, or within another chain.
class TrainingPageChain {
public:
    virtual ~TrainingPageChain() = default;

    // The present page calls this when it is done. It opens the next page of the chain, or whatever follows the chain.
    // Several touches in between count once.
    virtual Task<> EndCurrentChildPageAsync() = 0;

protected:
    // Whether a page is opening in this chain or in a manager above it. Then nothing else can open.
    static bool IsAnyOpening(Ref<PageManager<>> chain);
};

// A single page of a run. Whoever overrides one of its hooks calls this class's own first.
class TrainingTipPageBase : public PageBase<void, TrainingPageArgs> {
protected:
    // Null for a page that is shown outside of a training.
    static Ref<TrainingRootPageManager> RootPageManager();
    // The chain to which the page belongs; null if it belongs directly to the training.
    Ref<TrainingPageChain> Chain() const { return As<TrainingPageChain>(Manager()); }

    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

    // Whether the cover that a story has left goes with the page's coming.
    virtual bool WantFadeInAdvOnPageFadeIn() const { return true; }
    virtual Task<> PlayMusicAsync(CancellationToken) { co_return; }
    // Plays the music that most of these pages have.
    void PlaySectionMusic() const;
    virtual Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken) { co_return; }
    virtual Task<> UpdateFooterUIOnPreOpenAsync(CancellationToken) { co_return; }
    // Runs without being awaited.
    virtual Task<> UpdateHeaderUIOnAfterFadeInAsync(CancellationToken) { co_return; }
};

// The base of pages that lead on by themselves when they have shown everything.
class TrainingTellingPageBase : public TrainingTipPageBase {
protected:
    Task<PageResult> OnAfterFadeIn() override;
    // A failure while something is merely shown costs only that.
    virtual Task<> TellAsync(CancellationToken) { co_return; }
    virtual Task<> GoOnAsync() { return Chain()->EndCurrentChildPageAsync(); }

private:
    Task<> TellAndGoOnAsync(CancellationToken token);
};

// Shows its pages one after the other, in the order of their enumeration, as far as there is something to tell. The
// first one always opens. All get what the chain was opened with: PAGES(TrainingResultPageType, TrainingPageArgs).
template <class TPageEnum>
class TrainingChildPageManagerBase : public ChildPageManagerBase<TrainingRootPageManager, TrainingPageArgs, TPageEnum>,
                                     public TrainingPageChain {
public:
    Task<> EndCurrentChildPageAsync() final {
        struct Ending {
            Ending(TrainingChildPageManagerBase& chain, TPageEnum page) : chain(&chain), page(page) {
                chain.endingPage = page;
            }
            // The scene may have gone meanwhile.
            ~Ending() {
                if (chain.get()->endingPage == page) chain.get()->endingPage = {};
            }
            Ref<TrainingChildPageManagerBase> chain;
            TPageEnum page;
        };
        TPageEnum ended = this->LoadingPageType();
        if (endingPage == ended) co_return;
        Ending ending(*this, ended);
        CancellationToken token = this->DestroyToken();
        // A page may end while it still opens.
        co_await WaitWhile([this] { return IsAnyOpening(this); }, token);
        for (const auto& [name, number] : NamesOf(TPageEnum()).All()) {
            auto page = static_cast<TPageEnum>(number);
            if (page <= ended || !ShouldOpenPage(page) || !Assets::Exists(this->GetPagePrefabAddress(page))) continue;
            PageOptions options{.isAddedToStack = IsAddedToStack(page), .mayBeShownAlready = true};
            if (co_await this->OpenPageAsync(To(page, this->Arguments()), options, token) != PageResult::Cancel) {
                co_return;
            }
        }
        co_await EndThisPageAsync(token);
    }

protected:
    // Asked before it opens: a page that refuses has hidden the one before already.
    virtual bool ShouldOpenPage(TPageEnum page) const = 0;
    virtual Task<> EndThisPageAsync(CancellationToken token) = 0;
    // Whether the way back leads to it.
    virtual bool IsAddedToStack(TPageEnum) const { return false; }

    Destination<TPageEnum> FirstPage() const override { return To(this->FirstPageType(), this->Arguments()); }

private:
    Optional<TPageEnum> endingPage;
};

}  // namespace engine_core::pages
