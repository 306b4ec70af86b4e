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

    [Fact]
    public void Where_it_cannot_be_kept_it_holds_for_the_run()
    {
        Directory.CreateDirectory(Path.Combine(DataFolder, "device.id"));
        var id = Device.Id;

        Assert.Equal(32, id.Length);
        Assert.Equal(id, Device.Id);
    }
}
