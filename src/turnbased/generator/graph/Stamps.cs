namespace Tavu.EditorUtils.NodeEditor;

/// <summary>Tells whether an output is up to date.</summary>
/// <param name="Node">The newest change that has reached the node.</param>
/// <param name="Data">The change that its present output was computed for.</param>
public readonly record struct Stamps(int Node, int Data)
{
    public bool IsValid() => Node == Data;
    public static Stamps GetInvalid() => new(0, -1);
}
