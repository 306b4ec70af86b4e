using Currency;
using Newtonsoft.Json;
using Shop;
using Tavu.Offers;

namespace Map.World;

/// <summary>A place where a trader shows his goods to whoever finds him.</summary>
public sealed class InteractableWOffersMO : ABaseInteractableMO<InteractableWOffersMOPersistantData>
{
    public InteractableWOffersMOPreset? InteractableWOffersPreset => InteractableMOPreset as InteractableWOffersMOPreset;
}

/// <summary>The saved record of a trader. His goods are picked when the match is made.</summary>
[JsonTypeName("_IntrActWOffMO")]
public sealed class InteractableWOffersMOPersistantData(int entityID) : ABaseInteractablePersistantData(entityID)
{
    /// <summary>For hearing the bard.</summary>
    [JsonProperty("AdOff")] public IOfferDefinition? ADOffer { get; set; }
    [JsonProperty("CurrOff")] public IOfferDefinition? CurrencyOffer { get; set; }
    [JsonProperty("FreeOff")] public IOfferDefinition? FreeOffer { get; set; }
    [JsonProperty("Pr")] public InteractableWOffersMOPreset? InteractablePreset { get; private set; }

    public override IInteractableMOPreset? Preset
    {
        get => InteractablePreset;
        set
        {
            if (value is InteractableWOffersMOPreset preset)
                InteractablePreset = preset;
            else
                Debug.LogError($"[{this}] Trying to add invalid preset type");
        }
    }
}

public sealed class InteractableWOffersMOPreset : ABaseInteractableMOPreset<InteractableWOffersMOPersistantData, InteractableWOffersMO>
{
    /// <summary>Shows the goods.</summary>
    [Authored] public WindowDefinition? OffersWindowDefinition;
    /// <summary>One of them is a gift.</summary>
    [Authored] public ABaseIngameReward[] FreeRewards = [];
    /// <summary>Picks what a song of the bard buys.</summary>
    [Authored] public FreeDealsOfferGenerator? AdItemGenerator;
    /// <summary>Picks what gems or gold buy.</summary>
    [Authored] public CurrencyDealsOfferGenerator? CurrencyDealsGenerator;

    public override InteractableWOffersMOPersistantData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID())
        {
            Preset = this,
            Direction = direction,
            ADOffer = AdItemGenerator.OrNull()?.GetRandomAvailableFreePack(),
            CurrencyOffer = AGame.TryGetService(out ICurrencyManager? manager) && manager is OrbitanneCurrencyManager currencies
                ? CurrencyDealsGenerator.OrNull()?.GetRandomCurrencyOffer(currencies.GemCurrency, currencies.GoldCurrency)
                : null,
        };
}
