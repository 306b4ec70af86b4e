/*
 * Turns content elements into scene objects in two steps, with a third to finish. Build and
 * BuildAll create objects and blank components and note in _written what each element says; Fill
 * then sets the members, connects events and builds models. Tidy runs the callbacks of the
 * components and forgets them, so it belongs after Fill. Includes build the other template's
 * element with this same builder and then lay their changes over it. Most content mistakes are
 * reported to the scope, so that the rest of the tree is still made.
 */
using System;
using System.Collections.Generic;
using System.Reflection;
using Engine.Rendering;
using Engine.Ui;

namespace Engine;

/// <summary>
/// Makes the objects of a template or scene file. At first they stand there with blank components, so that whatever
/// refers to them can; <see cref="Fill"/> then sets all members.
/// </summary>
internal sealed class TreeBuilder(ContentLibrary library, Scene scene)
{
    /// <summary>
    /// Keeps the scope of the file that wrote the element, since names in its values are looked up
    /// there.
    /// </summary>
    private readonly record struct WrittenComponent(Component Target, ContentElement Element, TreeScope Scope);

    private const string IsEnabled = "is-enabled";

    /// <summary>
    /// Waits for Fill in the order of building. A template's own entry comes before that of the
    /// include that changes it, so the include's values win.
    /// </summary>
    private readonly List<WrittenComponent> _written = [];
    /// <summary>
    /// Components made by Attach, kept beyond Fill because Tidy still needs them; transforms are
    /// not among them.
    /// </summary>
    private readonly List<(Component Component, ContentPlace Place)> _components = [];
    /// <summary>
    /// Names of the templates being built right now, from the outer to the inner include.
    /// </summary>
    private readonly List<string> _including = [];

    /// <summary>An "object" element, or an "include" with its changes.</summary>
    public SceneObject Build(ContentElement element, Transform? parent, TreeScope scope)
    {
        switch (element.Name)
        {
            case "object":
                var made = new SceneObject(element.Find("name")?.Text ?? "", parent, false, scene);
                scope.Add(made.Name, made);
                Apply(element, made, scope);
                return made;
            case "include":
                return Include(element, parent, scope);
            default:
                throw new ContentError(element.Place, $"expected an object, an include or a component, found '{element.Name}'");
        }
    }

    /// <summary>The roots of a scene file.</summary>
    public void BuildAll(ContentElement scene, TreeScope scope)
    {
        foreach (var root in scene.Children)
        {
            // Caught per root, so a broken one does not keep the others out of the scene.
            try
            {
                Build(root, null, scope);
            }
            catch (ContentError error)
            {
                scope.Report(error);
            }
        }
    }

    /// <summary>Sets the authored members; what they refer to may still be empty.</summary>
    public void Fill()
    {
        using var loading = InstanceIds.Loading();
        FillMembers();
        // Models are built after the members of all components are set, as their shape depends on
        // those. A copy is walked, so a change to the list during a build does not break the loop.
        foreach (var (component, place) in _components.ToArray())
            if (component is Model model)
                Build(model, place);
    }

    public void Tidy()
    {
        // A component may have been destroyed since it was made, so it is checked before its
        // callback runs.
        foreach (var (component, _) in _components)
            if (component.Exists())
                PlainObjects.WithCallback(component);
        // Emptied, so that a second call does not run the callbacks again.
        _components.Clear();
        _components.TrimExcess();
    }

    /// <summary>A model may have too many corners for one mesh.</summary>
    private void Build(Model model, ContentPlace place)
    {
        try
        {
            model.Build(library.IsCheck);
        }
        catch (ArgumentException error)
        {
            library.Report(new ContentProblem(place, $"the model cannot be built: {error.Message}"));
        }
    }

    /// <summary>Events come last, so that nobody is called while an object is put together.</summary>
    private void FillMembers()
    {
        var events = new List<(Component Target, string Name, ContentValue Value, TreeScope Scope)>();
        foreach (var (target, element, scope) in _written)
        {
            // Attributes and child elements both name members. The switch for being enabled is
            // left out, since AddComponents has already applied it.
            var type = AuthoredType.Of(target.GetType());
            foreach (var value in element.Attributes)
                if (value.Name != IsEnabled)
                    Fill(value.Name, value);
            foreach (var child in element.Children)
                Fill(child.Name, child.ToValue());

            void Fill(string name, ContentValue value)
            {
                // A name the type does not know is no event either, so it goes to FillMember like
                // a plain member.
                if (type.Find(name) is { IsEvent: true })
                    events.Add((target, name, value, scope));
                else
                    PlainObjects.FillMember(target, type, name, value, scope);
            }
        }
        // Emptied, so that another Fill does not set the same values twice; the events are held in
        // their own list.
        _written.Clear();
        _written.TrimExcess();
        foreach (var (target, name, value, scope) in events)
            PlainObjects.FillMember(target, AuthoredType.Of(target.GetType()), name, value, scope);
    }

    private SceneObject Include(ContentElement element, Transform? parent, TreeScope scope)
    {
        var name = element.Find("template") ?? throw new ContentError(element.Place, "expected the attribute 'template' with a name");
        // Catches loops over several files too: if A includes B and B includes A, the name comes
        // up again while it is still open.
        if (_including.Contains(name.Text))
            throw new ContentError(name.Place, $"the template '{name.Text}' would include itself");
        // Nested includes keep the place of the outermost one.
        var inner = new TreeScope(library, scope.Include ?? element.Place);
        var root = BuildIncluded(name, parent, inner);
        // Renamed after building, so the template's own scope still knows the root by the name its
        // file gave it, while the outer scope learns the final one.
        if (element.Find("name") is { } renamed)
            root.Name = renamed.Text;
        scope.Add(root.Name, root);
        scope.AddInclude(root, inner);
        // Uses the outer scope, because the changes are written in the including file.
        Apply(element, root, scope);
        return root;
    }

    private SceneObject BuildIncluded(ContentValue name, Transform? parent, TreeScope scope)
    {
        var template = library.ReadTemplate(name);
        _including.Add(name.Text);
        // The name must go even when building fails, or a later include of the same template would
        // be taken for a loop. Two includes side by side are allowed.
        try
        {
            return Build(template, parent, scope);
        }
        finally
        {
            _including.Remove(name.Text);
        }
    }

    /// <summary>Gives an object what an element says of it: its own one, its include or a "set" in that.</summary>
    private void Apply(ContentElement element, SceneObject target, TreeScope scope)
    {
        // Components come before the children because one of them may bring a RectTransform, and
        // the children are hung on target.Transform.
        AddComponents(element, target, scope);
        Placement.Apply(element, target, scope);
        foreach (var child in element.Children)
        {
            // Elements with an upper-case name are components, which AddComponents has handled.
            if (child.IsUpper)
                continue;
            try
            {
                // Elsewhere "set" falls to Build, which refuses it; that goes for a "set" inside a
                // "set" as well.
                if (child.Name == "set" && element.Name == "include")
                    Change(child, target, scope);
                else
                    Build(child, target.Transform, scope);
            }
            catch (ContentError error)
            {
                scope.Report(error);
            }
        }
    }

    private void Change(ContentElement element, SceneObject included, TreeScope scope)
    {
        // Without a path, or with an empty one, the change is for the root of the include.
        var path = element.Find("path");
        var target = path == null || path.Text == "" ? included
            : scope.FindBelow(included, path.Text) ?? throw new ContentError(path.Place, $"there is no '{path.Text}' in the template");
        Apply(element, target, scope);
    }

    private void AddComponents(ContentElement element, SceneObject target, TreeScope scope)
    {
        using var listed = TempList<(ContentElement Element, Type Type)>.GetList();
        // All types are found before any component is made, so that Attach can see what stands
        // further down in the element.
        foreach (var child in element.Children)
        {
            if (!child.IsUpper)
                continue;
            try
            {
                listed.Add((child, ContentTypes.Find(child.Name, typeof(Component), child.Place)));
            }
            catch (ContentError error)
            {
                scope.Report(error);
            }
        }
        // In an object each listed element makes a component, so two of one type are possible. An
        // include or a "set" changes the component that is there and adds one only if none is
        // found.
        var isNew = element.Name == "object";
        foreach (var (child, type) in listed)
        {
            var component = isNew ? null : (Component?)target.Get(type);
            try
            {
                component ??= Attach(type, target, listed, child.Place, scope);
                if (child.Find(IsEnabled) is { } isEnabled)
                    component.IsEnabled = isEnabled.Text != "false";
                _written.Add(new WrittenComponent(component, child, scope));
            }
            catch (Exception error) when (error is TargetInvocationException or MissingMethodException)
            {
                scope.Report(new ContentProblem(child.Place, $"a {child.Name} cannot be made: {error.GetBaseException().Message}"));
            }
        }
    }

    /// <summary>Companions that the file does not list itself come first.</summary>
    private Component Attach(Type type, SceneObject target, List<(ContentElement Element, Type Type)> listed, ContentPlace place, TreeScope scope)
    {
        if (type.IsAssignableTo(typeof(Transform)))
            return target.Add(type);
        // The rectangle must be there before the component and its companions are attached.
        if (IsForInterface(type) && target.Transform is not RectTransform)
            target.Add(typeof(RectTransform));
        // A companion listed in the file, even as a derived type, is left to its own element, or
        // it would be made twice. The call repeats for the companions of companions.
        foreach (var companion in SceneObject.RequiredBy(type))
            if (target.Get(companion) == null && !listed.Exists(l => l.Type.IsAssignableTo(companion)))
                Attach(companion, target, listed, place, scope);
        // The second argument lets constructors that are not public be used.
        var component = target.Attach((Component)Activator.CreateInstance(type, true)!);
        _components.Add((component, place));
        scope.Note(component, place);
        return component;
    }

    /// <summary>Whether it needs a rectangle: it, or the class it derives from, is one of the interface's.</summary>
    private static bool IsForInterface(Type? type)
    {
        // Climbs to the nearest class in the interface's namespace, so a game's own class derived
        // from one counts too. SpawnPool lives there but needs no rectangle.
        while (type != null && type.Namespace != "Engine.Ui")
            type = type.BaseType;
        return type != null && type != typeof(SpawnPool);
    }
}
