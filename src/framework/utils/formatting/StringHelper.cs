using System.Text;

namespace Tavu.Utils.Helpers;

public static class StringHelper
{
    private const int MaxIdLength = 22;

    /// <summary>Shared on the main thread: take the text out before the next call.</summary>
    public static readonly StringBuilder StringBuilder = new(50);

    public static void ResetStringBuilder() => StringBuilder.Clear();

    /// <summary>A random name of letters and digits that no one else has.</summary>
    public static string GetGloballyUniqueID(int length = 15)
    {
        if (length > MaxIdLength)
            throw new ArgumentOutOfRangeException(nameof(length), "Max Guid length is 22! Entered: " + length);

        var id = new StringBuilder(25);
        do
        {
            id.Clear().Append(Convert.ToBase64String(Guid.NewGuid().ToByteArray()));
            id.Replace("=", "").Replace("+", "").Replace("/", "");
        }
        while (id.Length < length);
        return id.ToString(0, length);
    }

    /// <summary>Fills the text up from the left.</summary>
    public static string AddLeadingChars(string str, char c, int length) => str.PadLeft(length, c);

    public static void AddLeadingChars(string str, char c, int length, StringBuilder stringBuilder) =>
        stringBuilder.Append(c, Math.Max(0, length - str.Length)).Append(str);
}
