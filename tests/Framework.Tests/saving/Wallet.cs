/*
 * Gives the save tests their data: a Wallet with plain values, a list of coins and a reference to
 * a definition, plus two counters for defaults and loads. The coin classes carry short type names,
 * so a derived or generic coin can be told from a plain Coin in the text.
 */
using Newtonsoft.Json;

namespace Larkmere.Tests.Saving;

/// <summary>A save object like those of the game, small enough to see what is in its file.</summary>
public sealed class Wallet : AJsonNetSaveObjectDirty
{
    [JsonProperty] public int Gold { get; set; }
    [JsonProperty] public string Owner { get; set; } = "";
    [JsonProperty] public List<Coin> Coins { get; private set; } = [];
    [JsonProperty] public Isle? Home { get; set; }

    public int DefaultsWritten { get; private set; }
    public int TimesLoaded { get; private set; }

    public override void WriteDefaults()
    {
        // Differs from 0 and from the 42 the tests write, so defaults can be told from saved
        // values.
        Gold = 500;
        Owner = "Keeper";
        Coins = [];
        Home = null;
        DefaultsWritten++;
    }

    public override void OnLoaded() => TimesLoaded++;
}

[JsonTypeName("testCoin"), JsonObject(MemberSerialization.OptIn)]
public class Coin
{
    [JsonProperty] public int Worth { get; set; }
}

[JsonTypeName("testOldCoin")]
public sealed class OldCoin : Coin
{
    [JsonProperty] public int Year { get; set; }
}

[JsonTypeName("testStack")]
public sealed class Stack<T> : Coin
{
    [JsonProperty] public T? Height { get; set; }
}

public sealed class Isle : SavedDefinition;
public sealed class Isles : ADefinitionsTranslator<Isle>;
