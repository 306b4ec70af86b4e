using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>A few words that rise from a place, and are gone after a second, or when they are read.</summary>
public sealed class MessageController : Component, ISpawnListener
{
    private const float GroundAlpha = 0.85f, SecondsPerLetter = 0.055f, ScreenMargin = 12;

    /// <summary>What rises: a part inside, since the root stands where the player has tapped.</summary>
    [Authored] public RectTransform RectTransform = null!;
    [Authored] public LocalizedText? MessageLocalize;
    [Authored] public Text? MessageText;
    [Authored] public Image[] MessageBg = [];

    // Seconds.
    [Authored] public float DurationSeconds = 1;
    [Authored] public float FadeInDuration = 1 / 6f;
    [Authored] public float FadeOutDuration = 5 / 12f;
    [Authored] public float ScaleInDuration = 5 / 12f;
    /// <summary>Canvas units.</summary>
    [Authored] public float FloatDistance = 66;

    /// <summary>Where it goes back to.</summary>
    internal SpawnPool? Pool { get; set; }

    /// <summary>Shows a translation, also when the language changes.</summary>
    public void SetTerm(string term)
    {
        if (!MessageLocalize.Exists())
            return;
        MessageLocalize.IsEnabled = true;
        MessageLocalize.Term = term;
        MessageLocalize.Localize();
    }

    public void SetText(string text)
    {
        if (!MessageText.Exists())
            return;
        MessageLocalize.OrNull()?.IsEnabled = false;
        MessageText.Value = text;
    }

    /// <summary>Keeps how far it has faded in.</summary>
    public void SetColor(Color color)
    {
        if (MessageText.Exists())
            MessageText.SetRgb(color);
    }

    public void Animate(float delay)
    {
        SceneObject.SetActive(true);
        Tweens.KillAll(this);
        Transform.LocalScale = Vector3.Zero;
        RectTransform.AnchoredPosition = new Vector2(DistanceIntoScreen(), 0);
        foreach (var ground in MessageBg)
            ground.Alpha = GroundAlpha;

        var seconds = Math.Max(DurationSeconds, MessageText.Exists() ? MessageText.Value.Length * SecondsPerLetter : 0);
        var sequence = new TweenSequence();
        sequence.Insert(0, Transform.TweenScale(Vector3.One, ScaleInDuration).Eased(Ease.OutBack));
        sequence.Insert(0, RectTransform.TweenAnchoredPosition(RectTransform.AnchoredPosition + new Vector2(0, FloatDistance), seconds).Eased(Ease.OutCirc));
        AddFading(sequence, seconds - FadeOutDuration);
        sequence.Delay(delay).On(this).OnComplete(Despawn);
    }

    public void Despawn()
    {
        if (Pool.Exists())
            Pool.Despawn(SceneObject);
        else
            SceneObject.SetActive(false);
    }

    public void WhenSpawned() { }
    public void WhenDespawned() => Tweens.KillAll(this);

    /// <summary>How far aside the words must stand, where the player has tapped near an edge.</summary>
    private float DistanceIntoScreen()
    {
        if (GetAbove<Canvas>()?.RootCanvas.Transform is not RectTransform canvas)
            return 0;
        Layouts.RebuildNow(RectTransform);
        var room = Math.Max(0, (canvas.Rect.Width - RectTransform.Rect.Width) / 2 - ScreenMargin);
        var place = canvas.ToLocal(Transform.Position).X;
        return Math.Clamp(place, -room, room) - place;
    }

    private void AddFading(TweenSequence sequence, float fadeOutAt)
    {
        if (MessageText.Exists())
        {
            MessageText.Alpha = 0;
            sequence.Insert(0, MessageText.TweenAlpha(1, FadeInDuration).Eased(Ease.InOutCubic));
            sequence.Insert(fadeOutAt, MessageText.TweenAlpha(0, FadeOutDuration).Eased(Ease.InOutCubic));
        }
        foreach (var ground in MessageBg)
            sequence.Insert(fadeOutAt, ground.TweenAlpha(0, FadeOutDuration).Eased(Ease.InOutCubic));
    }
}
