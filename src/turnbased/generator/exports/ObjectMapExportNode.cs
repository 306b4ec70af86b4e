/*
 * Hands an object map to the game under an ID, by signal when its input is up to date or on
 * request without the ID.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

public sealed class ObjectMapExportNode : ExportTriggerNode<ObjectMap>
{
    /// <summary>Names the map in the result.</summary>
    [Authored] public string ObjectMapID = "";
    [Input] public ObjectMap? ObjectMap;

    public Signal<string, ObjectMap?, int> OnMapReady { get; } = new();

    public Stamps GetObjectMap(out ObjectMap? objectMap) => TryGetValidInputValue(nameof(ObjectMap), out objectMap, ObjectMap);
    /// <summary>
    /// The ID is read at dispatch, so renaming alone tells listeners nothing.
    /// </summary>
    protected override void OnReady(ObjectMap? value, int dataStamp) => OnMapReady.Dispatch(ObjectMapID, value, dataStamp);
}
