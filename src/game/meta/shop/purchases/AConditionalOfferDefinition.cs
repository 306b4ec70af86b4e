using Engine.Ui;
using Newtonsoft.Json;

namespace Shop;

/// <summary>An offer for money that has a name of its own, and is not always there.</summary>
public abstract class AConditionalOfferDefinition : IAPOfferDefinition
{
    [Authored, JsonProperty] private protected LocalizedString offerNameLocalized;
    [Authored, JsonProperty] private LocalizedString offerDescriptionLocalized;
    /// <summary>None: always.</summary>
    [Authored, JsonProperty] private ICondition? availabilityCondition;

    protected AConditionalOfferDefinition() { }
    protected AConditionalOfferDefinition(string offerID) : base(offerID) { }

    public virtual string OfferNameLocalized => offerNameLocalized;
    public string OfferDescriptionLocalized => offerDescriptionLocalized;

    public virtual bool CheckAvailability() => availabilityCondition?.Evaluate() ?? true;
}
