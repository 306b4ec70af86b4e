/*
 * Tests small helpers around the device and the scene: the saved frame rate, single components, a
 * position follower, sharing by clipboard and a pick list. Where something happens in a frame or
 * has to outlast a run, the test calls Host.Step or Restart before it looks.
 */
using Tavu.Debugging.Cheats;
using Tavu.Utils.FrameRateSetting;
using Tavu.Utils.NativeShare;
using Xunit;

namespace Larkmere.Tests.Utils;

public class DeviceTests : HostFixture
{
    [Fact]
    public void The_players_frame_rate_is_kept_and_the_default_is_not()
    {
        FrameRateSetter.SetDefaultFrameRate(45);
        // The default takes effect but is not saved; int.MinValue says that nothing is.
        Assert.Equal((45, int.MinValue), (FrameRateSetter.GetTargetFps(), FrameRateSetter.GetDefaultSavedFPSValue()));

        var told = 0;
        FrameRateSetter.OnTargetFpsChanged.AddListener(rate => told = rate);
        FrameRateSetter.SetTargetFps(30);
        Assert.Equal(30, told);
        // A rate chosen by SetTargetFps wins over a later default.
        FrameRateSetter.SetDefaultFrameRate(45);
        Assert.Equal(30, FrameRateSetter.GetTargetFps());

        Restart();
        Assert.Equal(30, FrameRateSetter.GetTargetFps());
    }

    private sealed class Music : Singleton<Music>;

    [Fact]
    public void Of_a_single_component_the_newest_stays()
    {
        // The first request creates the component on an object of its own.
        var first = Music.GetInstance()!;
        Assert.Equal("(singleton) Music", first.SceneObject.Name);
        Assert.Same(first, Music.GetInstance());

        Host.Expect("[Singleton] An instance of \"Music\" was already created");
        var second = new SceneObject("Second").Add<Music>();
        Assert.Equal("(singleton) Second", second.SceneObject.Name);
        // The older instance is gone only after a frame has passed.
        Host.Step();
        Assert.False(first.Exists());
        Assert.Same(second, Music.Instance);
        // Instance and GetInstance differ here: after the first was destroyed, one gives the
        // second and the other null.
        Assert.Null(Music.GetInstance());

        Restart();
        var third = Music.GetInstance()!;
        // After this and a frame, GetInstance must not hand out the third again.
        third.DestroyTemporarily();
        Host.Step();
        Assert.NotSame(third, Music.GetInstance());
    }

    [Fact]
    public void One_object_follows_another()
    {
        var target = new SceneObject().Transform;
        var follower = new SceneObject().Add<SyncObjectPosition>();
        follower.TargetTransform = target;
        target.Position = new Vector3(1, 2, 3);
        // The follower takes over the position during a frame, not when the target is set.
        Host.Step();
        Assert.Equal(target.Position, follower.Transform.Position);
    }

    [Fact]
    public void A_shared_text_lies_in_the_clipboard()
    {
        NativeShare.ShareText("{ }", "My map", asJson: true);
        Assert.Equal("{ }", Device.Clipboard);
    }

    [Fact]
    public void A_choice_calls_with_its_parameter()
    {
        var picked = 0;
        var list = new ParamPickList<int> { OnParamPicked = value => picked = value };
        list.AddParam("Ten", 10);
        // With one entry, index 1 is out of range and is ignored without a call.
        list.Pick(1);
        Assert.Equal(0, picked);
        list.Pick(0);
        Assert.Equal((10, "Ten"), (picked, list.ButtonNames[0]));
    }
}
