namespace Tavu.Saving;

/// <summary>The authored words that make the password of every save file differ. The secret part of it belongs to the device.</summary>
public sealed class SaveKeys : DataAsset
{
    /// <summary>16 bytes as hexadecimal digits. With another salt no existing file can be read.</summary>
    [Authored] private string Salt = "";

    /// <summary>One word for each store.</summary>
    [Authored] private Dictionary<string, string> Words = [];

    public byte[] SaltBytes => Convert.FromHexString(Salt);

    /// <summary>The word of a store, by the name that stands in the asset.</summary>
    public static string Of(string store) =>
        GlobalData.Get<SaveKeys>().Words.TryGetValue(store, out var word)
            ? word
            : throw new ArgumentException($"The asset SaveKeys has no word for '{store}'", nameof(store));
}
