/*
 * Scans a text once from left to right, asks the callback for each name and copies the stretches
 * between. A builder is made at the first answer, so a text without one comes back as the same
 * string.
 */
using System;
using System.Text;

namespace Engine.Ui;

/// <summary>Puts values in the place of "{[name]}". What is put in is not searched again.</summary>
internal static class Placeholders
{
    public static string Fill(string text, Func<string, string?> values)
    {
        StringBuilder? filled = null;
        var copied = 0;
        for (var start = text.IndexOf("{[", StringComparison.Ordinal); start >= 0; start = text.IndexOf("{[", start, StringComparison.Ordinal))
        {
            var end = text.IndexOf("]}", start, StringComparison.Ordinal);
            if (end < 0)
                break;
            if (values(text[(start + 2)..end]) is { } value)
            {
                filled ??= new StringBuilder();
                // In "Hi {[n]}!" start is 3 and end 6: "Hi " and the value are appended, copied
                // becomes 8, and the tail "!" follows at the return.
                filled.Append(text, copied, start - copied).Append(value);
                copied = end + 2;
            }
            start = end + 2;
        }
        return filled == null ? text : filled.Append(text, copied, text.Length - copied).ToString();
    }
}
