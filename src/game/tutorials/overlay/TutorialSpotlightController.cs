/*
 * Darkens the screen except for a hole around given targets, by feeding values to a material.
 * FocusAt measures the common box of the targets, sets the hole there or lets it glide, and starts
 * the fade of Focus. Each late frame the hole is laid over its targets again, and UpdateShader
 * turns its rectangle into pixels for the shader. HoleTransform is the record of where the hole
 * is. Glide and fade are tweens with different owners, this component and the material, so
 * stopping one leaves the other running.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Window.Blur;

namespace Tavu.Tutorials;

/// <summary>A shadow over the whole screen. Its hole glides to what the player should look at, and stays on it.</summary>
public sealed class TutorialSpotlightController : Component
{
    private static readonly int CenterX = NameId.Of("_CenterX"), CenterY = NameId.Of("_CenterY");
    private static readonly int ElongationX = NameId.Of("_ElongationX"), ElongationY = NameId.Of("_ElongationY");
    private static readonly int Radius = NameId.Of("_Radius"), FocusProperty = NameId.Of("_Focus");
    private static readonly int FeatherProperty = NameId.Of("_Thickness"), Color = NameId.Of("_Color");

    [Authored] public Material HoleMaterial = null!;
    /// <summary>As large as the hole. What lies in it moves along.</summary>
    [Authored] public RectTransform HoleTransform = null!;
    /// <summary>Pixels over which the edge of the hole grows dark.</summary>
    [Authored] public float Feather = 2;
    [Authored] public float FocusAnimDuration = 1.5f;
    [Authored] public float UnfocusAnimDuration = 0.05f;
    [Authored] public float MoveAnimDuration = 0.3f;
    /// <summary>Canvas units that stay free around what is lit.</summary>
    [Authored] public float Margin;

    private readonly List<Transform> _targets = [];
    private bool _isBlurredBackgroundRendering;
    /// <summary>
    /// Holds until the remote config brings a value; without one it stays.
    /// </summary>
    private float _shadowAlpha = 0.5f;
    private Tween? _move;

    /// <summary>Canvas units. Below 1 the hole is a circle.</summary>
    public float MaxCornerRadius { get; set; } = -1;
    public Canvas? ParentCanvas => GetAbove<Canvas>(inactive: true)?.RootCanvas;
    /// <summary>From 0, all bright, to 1.</summary>
    public float Focus { get; private set; }
    public bool IsFocused => _targets.Count > 0;

    public void FocusAt(IReadOnlyList<Transform> targets)
    {
        // With nothing to measure, the earlier targets and the hole stay as they were.
        if (!TryGetBox(targets, out var box))
            return;
        _targets.Clear();
        _targets.AddRange(targets);
        _move?.Kill();
        _move = null;
        // A hole that can already be seen glides from where it is. While Focus is 0 there is
        // nothing to glide from, so it is set at once.
        if (Focus > 0)
            _move = Tweens.To(GetHole, SetHole, box, MoveAnimDuration).Eased(Ease.InOutCubic).RealTime().On(this);
        else
            SetHole(box);
        SetFocused(true);
        UpdateShader();
    }

    public void Unfocus() => SetFocused(false);

    public void SetFocused(bool focused)
    {
        // A fade in the other direction would go on pulling at Focus, so it is stopped before the
        // new one starts.
        Tweens.KillAll(HoleMaterial);
        if (focused)
        {
            SceneObject.SetActive(true);
            Tweens.To(() => Focus, value => Focus = value, 1f, FocusAnimDuration).Eased(Ease.OutCubic).RealTime().On(HoleMaterial);
            return;
        }
        // Without targets the hole no longer follows anything and fades out where it last stood.
        _targets.Clear();
        Tweens.To(() => Focus, value => Focus = value, 0f, UnfocusAnimDuration).Eased(Ease.InCubic).RealTime().On(HoleMaterial).OnComplete(() => SceneObject.SetActive(false));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ApplySettings();
        RemoteConfigFetcher.GetValue("tutorial_shadow_alpha", ReadShadow);
        CachedRenderTextures.SignalWillRenderBlurredBackground.AddListener(HideFromBlur);
        CachedRenderTextures.SignalBlurredBackgroundRenderingFinished.AddListener(ShowAfterBlur);
    }

    protected override void WhenDestroyed()
    {
        CachedRenderTextures.SignalWillRenderBlurredBackground.RemoveListener(HideFromBlur);
        CachedRenderTextures.SignalBlurredBackgroundRenderingFinished.RemoveListener(ShowAfterBlur);
        Tweens.KillAll(HoleMaterial);
        _move?.Kill();
        base.WhenDestroyed();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        // While the glide runs it alone moves the hole; measuring here as well would snap it to
        // its end. Afterwards this keeps the hole on targets that move or change size.
        if (_move is not { IsActive: true } && TryGetBox(_targets, out var box))
            SetHole(box);
        UpdateShader();
    }

    /// <summary>The shader counts in pixels from the middle of the screen.</summary>
    private void UpdateShader()
    {
        if (ParentCanvas is not { } canvas || !HoleMaterial.Exists() || !HoleTransform.Exists())
            return;
        var scale = canvas.ScaleFactor;
        var half = HoleTransform.Rect.Size * scale / 2;
        // Half the diagonal, so that the circle passes through the corners of the box and encloses
        // all of it.
        var radius = half.Length();
        var stretch = Vector2.Zero;
        if (MaxCornerRadius >= 1)
        {
            radius = MathF.Min(radius, MaxCornerRadius * scale);
            // What the corner radius leaves of each half side becomes straight edge. With a scale
            // of 1, half sides of 100 and 40 and a limit of 10, the radius is 10 and the stretch
            // 90 and 30. With a limit of 60 the stretch is 40 and 0, since it may not fall below
            // zero.
            stretch = Vector2.Max(half - new Vector2(radius), Vector2.Zero);
        }
        HoleMaterial.SetFloat(CenterX, HoleTransform.AnchoredPosition.X * scale);
        HoleMaterial.SetFloat(CenterY, HoleTransform.AnchoredPosition.Y * scale);
        HoleMaterial.SetFloat(ElongationX, stretch.X);
        HoleMaterial.SetFloat(ElongationY, stretch.Y);
        HoleMaterial.SetFloat(Radius, radius);
        // While the blurred background is drawn the shader gets 0, which keeps the shadow out of
        // that picture. Focus itself goes on unchanged.
        HoleMaterial.SetFloat(FocusProperty, _isBlurredBackgroundRendering ? 0 : Focus);
    }

    private void ApplySettings()
    {
        HoleMaterial.SetColor(Color, new Color(0, 0, 0, _shadowAlpha));
        HoleMaterial.SetFloat(FeatherProperty, Feather);
    }

    private void ReadShadow(RemoteConfigValue alpha)
    {
        // The value may arrive after this component is gone, and the material must not be touched
        // then.
        if (!this.Exists() || !alpha.HasValue)
            return;
        _shadowAlpha = alpha.FloatValue;
        ApplySettings();
    }

    private void HideFromBlur() => SetBlurring(true);
    private void ShowAfterBlur() => SetBlurring(false);

    private void SetBlurring(bool isRendering)
    {
        _isBlurredBackgroundRendering = isRendering;
        UpdateShader();
    }

    /// <summary>
    /// GetHole and SetHole are each other's inverse as long as the pivot of the hole is in its
    /// middle; the glide reads through one and writes through the other.
    /// </summary>
    private Rect GetHole() => new(HoleTransform.AnchoredPosition - HoleTransform.SizeDelta / 2, HoleTransform.SizeDelta);

    private void SetHole(Rect hole)
    {
        HoleTransform.AnchoredPosition = hole.Center;
        HoleTransform.SizeDelta = hole.Size;
    }

    /// <summary>Around all targets, measured from the middle of the canvas. False when there is nothing to light.</summary>
    private bool TryGetBox(IReadOnlyList<Transform> targets, out Rect box)
    {
        box = default;
        if (ParentCanvas?.Transform is not RectTransform canvas)
            return false;
        // Starting from reversed infinities, the first target sets both ends. If none exists, max
        // stays below min and the test after the loop fails, as it does for a box without width or
        // height.
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var i = 0; i < targets.Count; i++)
        {
            if (!targets[i].Exists())
                continue;
            var place = TutorialUtils.GetPlaceOn(canvas, targets[i]);
            (min, max) = (Vector2.Min(min, place.Min), Vector2.Max(max, place.Max));
        }
        if (!(max.X > min.X && max.Y > min.Y))
            return false;
        // The margin is added on both sides: a box from 10 to 110 with a margin of 5 starts at 5
        // and is 110 wide, if the canvas has its middle at 0.
        box = new Rect(min - canvas.Rect.Center - new Vector2(Margin), max - min + new Vector2(2 * Margin));
        return true;
    }
}
