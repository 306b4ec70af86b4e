using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Engine.Graphs;

/// <summary>Where links of a node begin or end.</summary>
public sealed class NodePort
{
    private static readonly ConcurrentDictionary<Type, PortMember[]> _members = new();

    private readonly List<NodePort> _connections = [];
    private readonly MemberInfo _member;

    private NodePort(Node node, PortMember member)
    {
        Node = node;
        _member = member.Member;
        FieldName = _member.Name;
        ValueType = (_member as FieldInfo)?.FieldType ?? ((PropertyInfo)_member).PropertyType;
        IsInput = member.IsInput;
    }

    public string FieldName { get; }
    public Node Node { get; }
    public bool IsInput { get; }

    /// <summary>The declared type of the member; only ports with matching types are linked by content.</summary>
    public Type ValueType { get; }

    /// <summary>The ports at the other ends, in the order of linking.</summary>
    public IReadOnlyList<NodePort> Connections => _connections;

    /// <summary>Links an output with an input, whichever of them this is. Linked ports stay as they are.</summary>
    public void Connect(NodePort other)
    {
        if (IsInput == other.IsInput)
            throw new ArgumentException($"{this} and {other} cannot be linked: one must be an input, the other an output");
        if (!Link(other))
            return;
        var (from, to) = IsInput ? (other, this) : (this, other);
        from.Node.OnCreateConnection(from, to);
        to.Node.OnCreateConnection(from, to);
    }

    public void Disconnect(NodePort other)
    {
        if (!_connections.Remove(other))
            return;
        other._connections.Remove(this);
        Node.OnRemoveConnection(this);
        other.Node.OnRemoveConnection(other);
    }

    public override string ToString() => $"{Node.Name}.{FieldName}";

    internal object? ReadMember() => _member is FieldInfo field ? field.GetValue(Node) : ((PropertyInfo)_member).GetValue(Node);

    /// <summary>Links without telling the nodes; false when they are linked already.</summary>
    internal bool Link(NodePort other)
    {
        if (_connections.Contains(other))
            return false;
        _connections.Add(other);
        other._connections.Add(this);
        return true;
    }

    internal static NodePort[] Make(Node node)
    {
        var members = _members.GetOrAdd(node.GetType(), static type => FindMembers(type).ToArray());
        return Array.ConvertAll(members, member => new NodePort(node, member));
    }

    private static IEnumerable<PortMember> FindMembers(Type type)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var inherited = type.BaseType is { } parent && parent != typeof(object) ? FindMembers(parent) : [];
        var own = type.GetMembers(declared)
            .Where(m => m.IsDefined(typeof(InputAttribute)) || m.IsDefined(typeof(OutputAttribute)))
            .OrderBy(AuthoredMember.PlaceOf)
            .Select(m => new PortMember(m, m.IsDefined(typeof(InputAttribute))));
        return inherited.Concat(own);
    }

    private readonly record struct PortMember(MemberInfo Member, bool IsInput);
}
