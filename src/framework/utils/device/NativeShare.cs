namespace Tavu.Utils.NativeShare;

/// <summary>Gives a text to other programs. The desktop's way is the clipboard, which knows neither subject nor kind.</summary>
public static class NativeShare
{
    public static void ShareText(string text, string subject, bool asJson)
    {
        Device.Clipboard = text;
    }
}
