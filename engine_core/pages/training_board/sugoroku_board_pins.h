#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"
#include "platform/text/text_renderer.h"

// Pins for what lies on the spaces of the board, with a class for each kind.
namespace engine_core::pages {

class SugorokuBoardPinRendererBase : public Component {
public:
    using Piece = common_data::SugorokuBoardPieceData;

    // What the board knows about a space besides its data, which never changes.
    struct Marks {
        common_data::SugorokuBoardHandUpgradeLevelType upgrade = {};
        bool isRareDie = false;  // the die only looks rare
    };

    // Whether there is anything of its kind.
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
    // Glows for a hand that would get a little, clearly or much better.
    List<Link<SceneObject>> handUpgradeEffects;
};

// An item, a die: an icon, which may glow the more the more it does.
class SugorokuBoardIconPinRenderer : public SugorokuBoardPinRendererBase {
protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;
    virtual std::string IconAddress(const Piece& piece, const Marks& marks) const = 0;
    // A picture on the ground of the space.
    virtual std::string FloorAddress(const Piece&) const { return {}; }
    virtual int64_t EffectNumber(const Piece&) const { return 0; }

    Link<SpriteRenderer> iconRenderer;
    Maybe<SpriteRenderer> floorRenderer;
    // The glows for the numbers from 2 on.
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

// The place where the hand is played: an icon if the trainee stops there, and a sign across the road if he passes.
class SugorokuBoardExercisePiecePinRenderer : public SugorokuBoardPinRendererBase {
public:
    bool IsFor(const Piece& piece) const override { return piece.ExistsBoardExercisePiece(); }

protected:
    Task<> ShowAsync(const Piece& piece, Marks marks, CancellationToken token) override;

private:
    Link<SceneObject> icon;
    // Mirrored for the ways to the left and up.
    Link<SceneObject> checkPoint;
};

// A festival's coin or a wanted skill, floating above all else. Where there are both they take turns.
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
    // The card teaches a skill that the player has marked.
    static bool HasSelectedSkill(const Piece& piece);
    bool IsFor(const Piece& piece) const override { return HasSelectedSkill(piece); }

protected:
    bool IsFirst() const override { return true; }
};

}  // namespace engine_core::pages
