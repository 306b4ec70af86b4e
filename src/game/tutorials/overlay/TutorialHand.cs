using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>Points from outside at a corner of what is lit. Its tip lies at the upper left of its picture, which is mirrored for other corners.</summary>
public sealed class TutorialHand : Component
{
    /// <summary>How far the tip reaches into the lit place.</summary>
    private const float Inside = 26;

    /// <summary>0 to 1 in the lit place, from the lower left.</summary>
    [Authored] private Vector2 Corner;

    /// <summary>Where it is seen, measured from the middle of the lit place.</summary>
    public Rect Reach
    {
        get
        {
            var own = (RectTransform)Transform;
            var tip = (Corner - new Vector2(0.5f)) * ((RectTransform)own.Parent!).Rect.Size - Direction * Inside;
            var end = tip + Direction * own.Rect.Size;
            return new Rect(Vector2.Min(tip, end), Vector2.Abs(end - tip));
        }
    }

    /// <summary>From the tip to the wrist.</summary>
    private Vector2 Direction => new(Corner.X < 0.5f ? -1 : 1, Corner.Y < 0.5f ? -1 : 1);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var own = (RectTransform)Transform;
        own.AnchorMin = own.AnchorMax = Corner;
        own.Pivot = new Vector2(0, 1);
        own.LocalScale = new Vector3(Direction.X, -Direction.Y, 1);
        own.AnchoredPosition = -Direction * Inside;
    }
}
