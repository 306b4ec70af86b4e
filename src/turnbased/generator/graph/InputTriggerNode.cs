namespace Tavu.EditorUtils.NodeEditor;

/// <summary>Where a graph begins: settings, which are always up to date.</summary>
public abstract class InputTriggerNode : TriggerNode
{
    public override bool UpdateData(string outputPort)
    {
        DataStamp = NodeStamp;
        return true;
    }
}
