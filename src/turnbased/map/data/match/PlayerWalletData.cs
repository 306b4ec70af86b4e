/*
 * Adds a player number to the wallet record, reset to -1 because real numbers start at 0 and could
 * be mistaken for unset.
 */
using Newtonsoft.Json;
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved treasury of one player.</summary>
public sealed class PlayerWalletData : BaseWalletData
{
    [JsonProperty("PN")] public int PlayerNumber { get; set; }

    public override void WriteDefaults()
    {
        PlayerNumber = -1;
        base.WriteDefaults();
    }
}
