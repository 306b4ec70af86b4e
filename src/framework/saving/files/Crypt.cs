using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Tavu.Saving;

/// <summary>Locks a save text so that only the same store on the same device reads it: AES, written as one line of Base64.</summary>
public sealed class Crypt : IDisposable
{
    private const string Header = "[Crypt`1] ";

    private readonly Aes _cipher = Aes.Create();
    private readonly byte[] _vectorBytes;

    public Crypt(string password, byte[] salt, int keySize = 128, int iterations = 2)
    {
        var length = keySize / 8;
        var derived = Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA1, 2 * length);
        _cipher.Key = derived[..length];
        _vectorBytes = derived[length..];
    }

    public string Encrypt(string value)
    {
        using var bytes = EncryptToBytes(value);
        return Encoding.ASCII.GetString(bytes.Span);
    }

    /// <summary>The same text as bytes, ready to be written.</summary>
    internal RentedBytes EncryptToBytes(string value)
    {
        using var plain = RentedBytes.FromText(value);
        var length = _cipher.GetCiphertextLengthCbc(plain.Length);
        var result = new RentedBytes(Base64.GetMaxEncodedToUtf8Length(length));
        _cipher.EncryptCbc(plain.Span, _vectorBytes, result.Span);
        Base64.EncodeToUtf8InPlace(result.Span, length, out _);
        return result;
    }

    /// <summary>False for a text that is damaged or was locked by another store or device.</summary>
    public bool Decrypt(string encrypted, out string? decrypted, bool catchError = true)
    {
        decrypted = null;
        try
        {
            var bytes = Convert.FromBase64String(encrypted);
            decrypted = "";
            if (!SaveText.TryDecode(_cipher.DecryptCbc(bytes, _vectorBytes), out var text))
                throw new CryptographicException("The text is damaged");
            decrypted = text;
        }
        catch (FormatException) when (catchError)
        {
            return false;
        }
        catch (CryptographicException error) when (catchError)
        {
            Debug.LogWarning($"{Header}Decryption Exception: {error.Message}");
            return false;
        }
        if (decrypted.Length == 0)
            Debug.LogWarning($"{Header}Decryption problem - input with length '{encrypted.Length}' decrypted to 0 bytes");
        return true;
    }

    /// <summary>What can be read of a damaged text: a wrong letter spoils two blocks of 16 bytes, a missing end only itself.</summary>
    public string Salvage(string encrypted)
    {
        var letters = string.Concat(encrypted.TrimEnd('=').Select(letter => char.IsAsciiLetterOrDigit(letter) || letter is '+' or '/' ? letter : 'A'));
        var bytes = Convert.FromBase64String(letters.PadRight((letters.Length + 3) / 4 * 4, 'A'));
        var blocks = bytes.AsSpan(0, bytes.Length / 16 * 16);
        SaveText.TryDecode(_cipher.DecryptCbc(blocks, _vectorBytes, PaddingMode.None), out var text);
        return text;
    }

    public void Dispose() => _cipher.Dispose();
}
