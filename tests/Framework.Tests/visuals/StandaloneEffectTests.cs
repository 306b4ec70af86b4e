/*
 * Checks small effects and helpers that do not depend on each other: per-frame updates, movement
 * along points, sprite sheets, clips, canvas scaling, random picks, deep copies and blurring. Time
 * moves only through Host.Step and Host.StepSeconds, so each expected position or picture follows
 * from the seconds stepped. Components that read their settings on start are built with Make,
 * which fills them in while they are still inactive.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Wendamar.Framework.Animation;
using Wendamar.Framework.Core;
using Wendamar.Framework.Core.Extensions;
using Wendamar.Framework.Core.Helpers;
using Wendamar.Framework.Visuals;
using Xunit;

namespace Larkmere.Tests.Visuals;

public class StandaloneEffectTests : GameFixture
{
    [Fact]
    public void Animated_components_run_once_a_frame_whatever_happens_to_others()
    {
        var animated = new SceneObject("Animated").Add<Counter>();
        // A failing listener must not keep the components from their update in the same frame, so
        // the count still matches the three frames.
        FastUpdate.AddOnBeforeUpdate(() => throw new InvalidOperationException("a listener fails"));
        Host.Expect("a listener fails");
        Host.Step(3);
        Assert.Equal(3, animated.Count);

        animated.IsEnabled = false;
        Host.Step();
        Assert.Equal(3, animated.Count);
    }

    [Fact]
    public void A_walker_tells_each_change_of_direction_and_stops_at_the_last_point()
    {
        var walker = Make<PointsMove>(walker =>
        {
            walker._Speed = 20;
            walker._FistPositionSet = true;
            walker._Positions = [Point(0, 0), Point(10, 0), Point(10, 10)];
        });
        var turns = new List<Vector3>();
        walker.DIRECTION_CHANGE += (_, way) => turns.Add(way);
        Host.StepSeconds(2);
        // The first leg is not told as a change. The turn carries the whole way from the second
        // point to the third, not a vector of length 1.
        Assert.Equal([new Vector3(0, 10, 0)], turns);
        Assert.True(Vector3.Distance(new Vector3(10, 10, 0), walker.Transform.Position) < 1);

        static SceneObject Point(float x, float y)
        {
            var point = new SceneObject("Point");
            point.Transform.Position = new Vector3(x, y, 0);
            return point;
        }
    }

    [Fact]
    public void A_sheet_shows_its_pictures_in_turn()
    {
        Sprite[] frames = [.. new[] { "IconShop", "IconGear", "IconUnits" }.Select(name => Assets.Load<Sprite>(name)!)];
        var sheet = Make<SpriteSheet>(sheet => (sheet.m_Sprites, sheet._Fps, sheet._Loop) = (frames, 10, false), typeof(Image));
        var image = sheet.Require<Image>();
        Assert.Same(frames[0], image.Sprite);
        // At 10 pictures a second each lasts 0.1 seconds, so 0.15 lands in the second. Without
        // looping the sheet then stays on the last one.
        Host.StepSeconds(0.15f);
        Assert.Same(frames[1], image.Sprite);
        Host.StepSeconds(1);
        Assert.Same(frames[2], image.Sprite);
        sheet.GotoAndPlay(0);
        Assert.Same(frames[0], image.Sprite);
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 0)]
    public void A_clip_ends_on_its_last_or_first_picture(bool isPutBack, float x)
    {
        var clip = DataAsset.Make<Clip>("Slide");
        clip.Length = 0.5f;
        clip.Tracks.Add("", new() { ["Position.X"] = Curve.Linear(0, 0, 0.5f, 10) });
        var animation = Make<AnimationBasic>(animation => (animation.Animations, animation.OnComepleteAnimationDefault) = ([clip], isPutBack));
        var ends = 0;
        animation.SIGNAL_ANIMATION_COMPLETED += _ => ends++;

        // Only one clip is set, so index 1 has nothing to play. The next call plays the clip, and
        // the completion signal comes once.
        animation.PlayOnIndex(1);
        animation.PlayOnIndex();
        Host.StepSeconds(0.25f);
        Assert.InRange(animation.Transform.LocalPosition.X, 4, 6);
        animation.SceneObject.SetActive(false);
        // Half a second would finish the clip, but time does not count while the object is
        // inactive, so it goes on from about 5.
        Host.StepSeconds(0.5f);
        animation.SceneObject.SetActive(true);
        Host.Step();
        Assert.InRange(animation.Transform.LocalPosition.X, 4, 6);
        Host.StepSeconds(1);

        Assert.Equal(x, animation.Transform.LocalPosition.X, 2);
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// The heights fit a reference of 900: with 90 taken below, 810 / 900 = 0.9 and the centre
    /// moves up by 45. With 300 taken above, 600 / 900 = 0.66667 and it moves down by 150.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0)]
    [InlineData(90, 0, 1, 0.9f, 45)]
    [InlineData(0, 300, 0.8625f, 0.66667f, -150)]
    public void A_canvas_is_stretched_over_what_is_free(float below, float above, float x, float y, float shift)
    {
        // The settings are copied because the next line changes them, and the loaded asset may be
        // used by other tests.
        var settings = EngineObject.Copy(Assets.Load<CanvasScalerSettings>("ScreenReference")!);
        (settings.ShiftYBottom, settings.ShiftYTop, settings.BlackBorder) = (below, above, true);
        var canvas = new SceneObject("Canvas", rect: true).Add<Canvas>();
        canvas.Mode = CanvasMode.World;
        var scaler = Make<CanvasScalerCustom>(scaler => (scaler._Canvas, scaler._Camera, scaler.Settings) = (canvas, new SceneObject("Camera").Add<Camera>(), settings));
        Host.Step();

        Assert.Equal((x, y, shift), (MathF.Round(scaler.Scale.X, 5), MathF.Round(scaler.Scale.Y, 5), MathF.Round(scaler.ShiftY, 3)));
        Assert.Equal(below > 0, scaler.Transform.FindChild("~Bottom") != null);
        Assert.Equal(above > 0, scaler.Transform.FindChild("~Top") != null);
    }

    [Fact]
    public void Picks_are_different_and_leave_the_list()
    {
        List<int> list = [1, 2, 3];
        // Asking for five of three returns each entry once and leaves the list whole. PickRandom
        // below takes its picks out of the list.
        Assert.Equal([1, 2, 3], list.RandomFromList(5).Order());
        var picked = list.PickRandom(2);
        Assert.Equal([1, 2, 3], picked.Concat(list).Order());
        Assert.Single(list);
        // Only the first run of digits counts, so the 3 is left out.
        Assert.Equal(12, "lvl12x3".ExtractNumber());
    }

    [Fact]
    public void A_copy_shares_nothing_with_its_original()
    {
        var original = new Knot { Names = { ["a"] = [1, 2] } };
        // The object points to itself, so the copy has to remember what it has already cloned or
        // it would never end. The loop must lead to the copy, not back to the original.
        original.Next = original;
        var copy = original.DeepClone();
        copy.Names["a"][0] = 5;
        Assert.Equal(1, original.Names["a"][0]);
        Assert.Same(copy, copy.Next);
    }

    [Fact]
    public void A_blur_spreads_each_pixel_over_its_neighbours()
    {
        var picture = new Texture(5, 5);
        var pixels = new Color32[25];
        // Index 12 is the centre of the 5 by 5 picture. With radius 1 its 90 is spread over nine
        // pixels, giving 10 at index 6, while the corner at index 0 is out of reach.
        pixels[12] = new Color32(90, 90, 90);
        picture.SetPixels(pixels);
        var blurred = LinearBlur.Blur(picture, 1, 1).GetPixels();
        Assert.Equal((10, 0), (blurred[6].R, blurred[0].R));
        Assert.Equal(90, LinearBlur.Blur(picture, 0, 1).GetPixels()[12].R);
    }

    /// <summary>A component that was set before it is created, as authored ones are.</summary>
    private static T Make<T>(Action<T> set, Type? companion = null) where T : Component
    {
        var holder = new SceneObject("Holder", rect: true);
        // The inactive parent holds back the start of the new component until set has run. The
        // companion is added first so that the component finds it.
        holder.SetActive(false);
        var target = new SceneObject(typeof(T).Name, holder.Transform, rect: true);
        if (companion != null)
            target.Add(companion);
        var component = target.Add<T>();
        set(component);
        holder.SetActive(true);
        return component;
    }

    private sealed class Counter : UpdateInEditorCore
    {
        public int Count { get; private set; }

        protected override void OnUpdate() => Count++;
    }

    /// <summary>
    /// Holds an array inside a dictionary and a reference that can form a loop, the two cases a
    /// shallow or naive copy gets wrong.
    /// </summary>
    private sealed class Knot
    {
        public Dictionary<string, int[]> Names { get; } = [];
        public Knot? Next;
    }
}
