using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.Offers;

namespace UI.LevelUI;

/// <summary>The match has reached its last turn. The window returns true when the player takes the bonus turns.</summary>
public sealed record IngameBonusTurnsContext(int CurrentMaxTurns, int BonusTurns);

/// <summary>A unit has fallen. The window returns true when the player brings it back.</summary>
public sealed record ReviveIngameAdBonusContext(ABaseUnit RelatedUnit);

/// <summary>What a window that only tells something shows.</summary>
public interface IGenericInfoWindowParams
{
    Sprite? Sprite { get; }
    I2UniversalTranslation UniversalTranslation { get; }
}

public sealed record GenericInfoWindowParams(Sprite? Sprite, I2UniversalTranslation UniversalTranslation) : IGenericInfoWindowParams;

/// <summary>A place whose discoverer can get a bonus. The window returns the bonus, if it was taken.</summary>
/// <param name="PlaceID">0 for one that stands on no map.</param>
public sealed record IngameInteractibleObjAdContext(InteractableWRewardMOPreset Preset, ABaseIngameReward? BaseReward, int PlaceID = 0);

/// <summary>What a trader has. The window returns the free reward, if it was taken.</summary>
/// <param name="PlaceID">0 for one that stands on no map.</param>
public sealed record InteractableWOfferWindowContext(ABaseIngameReward? FreeReward, IVirtualCurrencyOfferInstance? ADOffer, IVirtualCurrencyOfferInstance? CurrencyOffer, int PlaceID = 0);
