using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tells living objects from missing ones; works through interfaces too.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this object? target) => target is EngineObject o ? !o.IsDestroyed : target != null;
    public static T? OrNull<T>(this T? target) where T : class => target.Exists() ? target : null;
}
