using Newtonsoft.Json;

namespace Tavu.Currency;

/// <summary>What the player owns outside the matches.</summary>
public sealed class CurrencySO : AJsonNetSaveObjectDirty
{
    [JsonProperty("GlobalW")] public BaseWalletData GlobalWalletData { get; private set; } = new();
    [JsonProperty("CustomWs")] public List<CustomWallet> CustomWallets { get; private set; } = [];

    public override void WriteDefaults()
    {
        GlobalWalletData.WriteDefaults();
        CustomWallets = [];
    }
}

/// <summary>A wallet that another service keeps for itself.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CustomWallet(string walletID)
{
    [JsonProperty("WID")] public string WalletID { get; } = walletID;
    [JsonProperty("WData")] public BaseWalletData WalletData { get; private set; } = new();

    /// <summary>Made at its first use in each run.</summary>
    public Wallet? Wallet { get; set; }
}
