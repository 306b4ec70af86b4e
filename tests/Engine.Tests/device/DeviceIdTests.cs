/*
 * Checks that the device id is kept in two files that repair each other, and that trouble in
 * reading them does not lead to a new id. Restart stands between writing and reading, so that the
 * id comes from the disk.
 */
using System;
using System.IO;
using Xunit;

namespace Engine.Tests;

public class DeviceIdTests : HostFixture
{
    [Fact]
    public void The_device_id_outlives_the_game_and_only_the_user_can_read_it()
    {
        var id = Device.Id;
        Restart();

        Assert.Equal(32, id.Length);
        Assert.Equal(id, Device.Id);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(DataFolder, "device.id")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("0123456789abcdef0123456789abcdef00000000")]
    [InlineData("not an id")]
    [InlineData(null)]
    public void Each_copy_restores_the_other(string? damage)
    {
        var id = Device.Id;
        // The second round damages the copy, so it passes only if the first round has already
        // restored the main file. A null deletes the file instead.
        foreach (var place in new[] { Place, CopyPlace })
        {
            if (damage == null)
                File.Delete(place);
            else
                File.WriteAllText(place, damage);
            Restart();
            Assert.Equal(id, Device.Id);
        }
    }

    [Fact]
    public void An_id_from_before_there_were_copies_stays()
    {
        // Only the 32 digits and a line break: the id is accepted as it is, and reading it writes
        // the copy.
        File.WriteAllText(Place, "0123456789abcdef0123456789abcdef\n");
        Assert.Equal("0123456789abcdef0123456789abcdef", Device.Id);
        Assert.True(File.Exists(CopyPlace));
    }

    [Fact]
    public void While_it_cannot_be_read_it_is_unknown_and_no_new_one_is_made()
    {
        var id = Device.Id;
        Restart();
        Host.Expect("The id of this device is unknown");
        // Locks both files, so neither can be read.
        using (new FileStream(Place, FileMode.Open, FileAccess.Read, FileShare.None))
        using (new FileStream(CopyPlace, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal("", Device.Id);

        // No restart here: the failed attempt was not remembered.
        Assert.Equal(id, Device.Id);
    }

    [Fact]
    public void One_place_is_enough_to_keep_it()
    {
        // A folder of that name blocks the main file, so the id must live in the copy.
        Directory.CreateDirectory(Place);
        var id = Device.Id;
        Restart();

        Assert.Equal(32, id.Length);
        Assert.Equal(id, Device.Id);
    }

    private string Place => Path.Combine(DataFolder, "device.id");
    private string CopyPlace => Path.Combine(DataFolder, "device", "copy.id");
}
