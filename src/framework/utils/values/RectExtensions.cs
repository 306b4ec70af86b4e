/*
 * Limits X and Y separately, so a position outside lands on the nearest edge or corner.
 */
namespace Tavu.Core.ExtensionMethods;

public static class RectExtensions
{
    /// <summary>The position, moved into the rectangle.</summary>
    public static Vector2 Clamp(this Rect rect, Vector2 position) =>
        new(MathHelper.Limit(position.X, rect.Min.X, rect.Max.X), MathHelper.Limit(position.Y, rect.Min.Y, rect.Max.Y));
}
