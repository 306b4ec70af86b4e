/*
 * Checks that encrypted text comes back with its own password, that broken input is refused
 * without an exception, and that the format stays fixed.
 */
using Xunit;

namespace Larkmere.Tests.Saving;

public class CryptTests : HostFixture
{
    private static readonly byte[] Salt = new byte[16];

    [Theory]
    [InlineData("")]
    [InlineData("Zwölf Inseln ⚓")]
    public void A_locked_text_opens_with_its_password_only(string text)
    {
        using var crypt = new Crypt("oar", Salt);
        using var other = new Crypt("mint", Salt);
        var locked = crypt.Encrypt(text);

        Assert.True(crypt.Decrypt(locked, out var opened));
        Assert.Equal(text, opened);
        // A wrong password may by chance yield some text, so only the right text counts as a
        // failure.
        Assert.False(other.Decrypt(locked, out var foreign) && foreign == text);
        // Four Base64 characters are three bytes: what remains is valid Base64 but no whole number
        // of cipher blocks.
        Assert.False(crypt.Decrypt(locked[4..], out _));
        Assert.False(crypt.Decrypt("no save", out _));
    }

    [Fact]
    public void Files_of_earlier_versions_stay_readable()
    {
        using var crypt = new Crypt("device", Salt);

        Assert.Equal("ceG2kZ0gRkbvbADBWexdmw==", crypt.Encrypt("Larkmere"));
    }

    /// <summary>
    /// Characters are taken in turn, a1b2c3, and the rest of the longer text, 45, follows.
    /// </summary>
    [Theory]
    [InlineData("abc", "12345", "a1b2c345")]
    [InlineData("", "12", "12")]
    public void A_password_mixes_device_and_key(string device, string key, string password) =>
        Assert.Equal(password, DataStorageUtils.AddStrings(device, key));
}
