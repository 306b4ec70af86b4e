using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.Offers;

namespace UI.LevelUI;

/// <summary>What a window that only tells something shows.</summary>
public interface IGenericInfoWindowParams
{
    Sprite? Sprite { get; }
    I2UniversalTranslation UniversalTranslation { get; }
}

public sealed record GenericInfoWindowParams(Sprite? Sprite, I2UniversalTranslation UniversalTranslation) : IGenericInfoWindowParams;

/// <summary>A place whose discoverer can get a bonus. The window returns the bonus, if it was taken.</summary>
public sealed record IngameInteractibleObjAdContext(InteractableWRewardMOPreset Preset, ABaseIngameReward? BaseReward);

/// <summary>What a trader has. The window returns the free reward, if it was taken.</summary>
public sealed record InteractableWOfferWindowContext(ABaseIngameReward? FreeReward, IVirtualCurrencyOfferInstance? ADOffer, IVirtualCurrencyOfferInstance? CurrencyOffer);
