using Newtonsoft.Json;
using Tavu.Modules;

namespace Conditions;

/// <summary>The player has bought the offer once.</summary>
[JsonTypeName(nameof(OfferBoughtCondition))]
public sealed class OfferBoughtCondition : ABoolCondition
{
    [Authored, JsonProperty] private string _offerID = "";

    protected override bool GetValue() => SaveData.ApplicationData.IsOfferBought(_offerID);
}
