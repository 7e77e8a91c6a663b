#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"
#include "platform/text/text_renderer.h"

// Pins for what lies on the spaces of the board, with a class for each kind.
namespace engine_core::pages {

class SugorokuBoardPinRendererBase : public Component {
public:
    using Piece = common_data::SugorokuBoardPieceData;

    // Marks of a space that can change, unlike its data.
    struct Marks {
        common_data::SugorokuBoardHandUpgradeLevelType upgrade = {};
        bool isRareDie = false;  // whether the die only looks rare
    };

    // Whether the space has something that this kind of pin shows.
    virtual bool IsFor(const Piece& piece) const = 0;
    Task<> SetDataAsync(Ref<const Piece> piece, Marks marks, CancellationToken token);
    const Ref<const Piece>& CurrentPieceData() const { return currentPieceData; }
    void SetBrightness(float brightness) const;

    // Covers the pin while the contents of the board change. Some pins have no cover.
    void SetCovered(bool isCovered) const;
    Task<> ExchangeAsync(bool isCovered, float seconds, CancellationToken token);

protected:
    virtual Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) = 0;

    Maybe<SpriteRenderer> cover;

private:
    Ref<const Piece> currentPieceData;
};

class SugorokuBoardCardPinRenderer : public SugorokuBoardPinRendererBase {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsAnyBoardCards(); }

protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;

private:
    Link<SpriteRenderer> cardRenderer;
    Link<SpriteRenderer> cardOwnerIconRenderer;
    Link<TextRenderer> exerciseNameTextRenderer;
    Link<TextRenderer> cardOwnerNameTextRenderer;
    // Glows for a hand that would become slightly, clearly or much better.
    List<Link<SceneObject>> handUpgradeEffects;
};

// A pin with an icon, such as an item or a die. It can glow, and does so more strongly for greater effects.
class SugorokuBoardIconPinRenderer : public SugorokuBoardPinRendererBase {
protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;
    virtual std::string IconAddress(const Piece& piece, const Marks& marks) const = 0;
    // The address of a picture that is shown on the ground of the space. Empty if there is none.
    virtual std::string FloorAddress(const Piece&) const { return {}; }
    virtual int64_t EffectNumber(const Piece&) const { return 0; }

    Link<SpriteRenderer> iconRenderer;
    Maybe<SpriteRenderer> floorRenderer;
    // The glows for the levels from 2 on.
    List<Link<SceneObject>> effects;
};

class SugorokuBoardItemPinRenderer : public SugorokuBoardIconPinRenderer {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBoardItem(); }

protected:
    std::string IconAddress(const Piece& piece, const Marks& marks) const override;
    int64_t EffectNumber(const Piece& piece) const override;
};

class SugorokuBoardDicePinRenderer : public SugorokuBoardIconPinRenderer {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBoardDice(); }

protected:
    std::string IconAddress(const Piece& piece, const Marks& marks) const override;
};

class SugorokuBoardEventPinRenderer : public SugorokuBoardIconPinRenderer {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBoardEvent(); }

protected:
    std::string IconAddress(const Piece& piece, const Marks& marks) const override;
    std::string FloorAddress(const Piece& piece) const override;
    int64_t EffectNumber(const Piece& piece) const override;
};

// A place where the hand is played. If the trainee has to stop there, it is an icon; if he only has to pass, it is a
// gate over the road.
class SugorokuBoardExercisePiecePinRenderer : public SugorokuBoardPinRendererBase {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBoardExercisePiece(); }

protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;

private:
    Link<SceneObject> icon;
    // The gate. It is mirrored if the road leads to the left or up.
    Link<SceneObject> checkPoint;
};

// A coin of a festival or a wanted skill, which floats above everything else. If a space has both, they take turns.
class SugorokuBoardFloatingPinRenderer : public SugorokuBoardPinRendererBase {
protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;
    void OnUpdate() override;
    virtual bool IsFirst() const = 0;

private:
    float noneItemPinPosition = 1.3f;
    float existItemPinPosition = 1.6f;
    float fadeSeconds = 1;
    float waitSeconds = 2;
    Link<Transform> iconParent;
    Link<SpriteRenderer> iconRenderer;
    bool takesTurns = false;
};

class SugorokuBoardBonusRewardPinRenderer : public SugorokuBoardFloatingPinRenderer {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBonusRewardItem(); }

protected:
    bool IsFirst() const override { return false; }
};

class SugorokuBoardSelectedSkillPinRenderer : public SugorokuBoardFloatingPinRenderer {
public:
    // Whether a card on the space teaches a skill that the player has marked.
    static bool HasSelectedSkill(const Piece& piece);
    bool IsFor(const Piece& piece) const override { return HasSelectedSkill(piece); }

protected:
    bool IsFirst() const override { return true; }
};

}  // namespace engine_core::pages
