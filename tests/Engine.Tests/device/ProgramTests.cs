/*
 * Checks how a program runs from pause to quitting, and what Device and the host tell about
 * machine and scene. The order of events is read from Witness objects, which note what they are
 * told; Read returns the notes and empties them, so it is also called just to drop what came
 * before.
 */
using System;
using System.Collections;
using Engine.Rendering;
using Engine.Tests.Objects;
using Xunit;

namespace Engine.Tests.Devices;

public sealed class ProgramTests : HostFixture
{
    [HooksLast] private sealed class SavingWitness : Witness;

    public ProgramTests()
    {
        // Made before X, so its later place in the notes is due to HooksLast and not to age.
        new SceneObject("Saver").Add<SavingWitness>();
        new SceneObject("X").Add<Witness>();
        Host.Step();
        Witness.Read();
    }

    [Fact]
    public void PauseIsToldOncePerChangeAndToSomeLast()
    {
        // The step while paused adds no second note.
        Host.Pause();
        Host.Step();
        Host.Resume();
        Assert.Equal("X.paused Saver.paused X.resumed Saver.resumed", Witness.Read());
    }

    [Fact]
    public void TheGameQuitsAfterOneMoreWholeFrame()
    {
        new SceneObject("F").Add<FrameWitness>();
        Host.Step();
        // Quits from within a frame. That frame is finished, the pause is told, one more whole
        // frame runs, and only then is quitting told.
        Witness.Reactions["F.frame"] = GameProgram.Quit;
        Witness.Read();
        Host.Run();
        // HooksLast puts the saver at the end for pausing and quitting only; disabling and
        // destroying go in the order the objects were made.
        Assert.Equal("F.fixed F.frame F.late X.paused F.paused Saver.paused F.fixed F.frame F.late X.quitting F.quitting Saver.quitting"
            + " Saver.disabled X.disabled F.disabled Saver.destroyed X.destroyed F.destroyed", Witness.Read());
        Assert.True(Host.HasQuit);
    }

    [Fact]
    public void WhoIsAwayAlreadyIsNotPausedAgainBeforeQuitting()
    {
        // The pause was told here already, so the notes after Quit begin with quitting.
        Host.Pause();
        Witness.Read();
        Host.Quit();
        Assert.StartsWith("X.quitting Saver.quitting", Witness.Read());
    }

    [Fact]
    public void ThePictureCanBeTakenAtTheEndOfTheFrameOnly()
    {
        // Called outside the end of a frame, it throws; the routine below calls it at the right
        // moment.
        Assert.Throws<InvalidOperationException>(Device.CapturePng);
        byte[]? picture = null;
        SceneManager.FindFirst<Witness>()!.StartRoutine(Take());
        Host.Step();
        Assert.Equal((1600, 900), Png.Read(picture) is { } read ? (read.Width, read.Height) : default);

        IEnumerator Take()
        {
            yield return Wait.EndOfFrame;
            picture = Device.CapturePng();
        }
    }

    [Theory]
    [InlineData("/bin/sh")]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:alert(1)")]
    public void OnlyWebAndMailAddressesAreOpened(string address) => Assert.Throws<ArgumentException>(() => Device.OpenAddress(address));

    /// <summary>
    /// Drops the encoding after the dot and the variant after the @, and turns the underscore into
    /// a hyphen. The C locale and a missing variable fall back to en-US.
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", "de-AT")]
    [InlineData("C.UTF-8", "en-US")]
    [InlineData("fr@euro", "fr")]
    [InlineData(null, "en-US")]
    public void TheSystemTellsTheLanguage(string? variable, string language) => Assert.Equal(language, SystemLanguage.FromVariable(variable));

    [Fact]
    public void FactsNameTheMachine()
    {
        Assert.Equal("1600x900", Device.Facts["Resolution"]);
        Assert.True(int.Parse(Device.Facts["System Memory"]) > 100);
    }

    [Fact]
    public void ObjectsAreFoundByTheEndOfTheirPath()
    {
        var off = new SceneObject("Row", new SceneObject("Old").Transform);
        off.SetActive(false);
        var row = new SceneObject("Row", new SceneObject("List", new SceneObject("Page").Transform).Transform);
        // An active object wins over the older inactive one.
        Assert.Same(row, Host.Find("Row"));
        Assert.Same(row, Host.Find("List/Row"));
        Assert.Same(row, Host.Find("Page/List/Row"));
        // A path that fits only the inactive object still finds it.
        Assert.Same(off, Host.Find("Old/Row"));
        // Names must follow each other without a gap: List lies between Page and Row.
        Assert.Null(Host.Find("Page/Row"));
    }
}
