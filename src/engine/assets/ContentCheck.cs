using System.Collections.Generic;
using System.Linq;
using Engine.Ui;

namespace Engine;

/// <summary>
/// Reads all content of the running host anew and lists every mistake: unknown classes, members, names, methods and
/// terms, names used twice, values of the wrong kind, those that are missing, and what each <see cref="IContentRule"/> finds. What the game has loaded stays untouched, and no hooks run.
/// </summary>
public static class ContentCheck
{
    /// <summary>In the order of files and lines.</summary>
    public static IReadOnlyList<ContentProblem> Run()
    {
        var problems = new HashSet<ContentProblem>();
        var module = AssetsModule.Current;
        var terms = CheckTexts(module.Folders, problems);
        var library = new ContentLibrary(module.Folders, module.Sources, p => problems.Add(p), terms.Contains);
        library.ReadAll();
        new SceneFiles(library, module.Folders).CheckAll();
        foreach (var (written, place, _) in library.Written)
        {
            if (written is IContentRule rule)
                problems.UnionWith(rule.FindMistakes().Select(mistake => new ContentProblem(place, mistake)));
            if (written is Control or ScrollView && (Component)written is var component && component.Exists() && !CanBeHit(component.SceneObject, component))
                problems.Add(new ContentProblem(place, $"nothing catches the pointer for this {component.GetType().Name}: it needs a graphic with CatchesPointer"));
        }
        problems.UnionWith(MissingMembers.FindIn(library));
        foreach (var source in module.Sources)
            _ = source.Names.Count();
        problems.UnionWith(module.Reported);
        return [.. problems.OrderBy(p => p.Place.File, System.StringComparer.Ordinal).ThenBy(p => p.Place.Line)];
    }

    /// <summary>Whether a graphic on the object or below takes hits for the component. Those below another control are for that one.</summary>
    private static bool CanBeHit(SceneObject at, Component component)
    {
        if (at.Get<Graphic>() is { CatchesPointer: true })
            return true;
        for (var i = 0; i < at.Transform.ChildCount; i++)
        {
            var child = at.Transform.Child(i).SceneObject;
            if ((component is ScrollView || child.Get<Control>() == null) && CanBeHit(child, component))
                return true;
        }
        return false;
    }

    /// <summary>Gives the terms that have an English text. All languages have the same.</summary>
    private static HashSet<string> CheckTexts(IReadOnlyList<string> folders, HashSet<ContentProblem> problems)
    {
        var languages = Language.FindAll(folders, p => problems.Add(p));
        var terms = languages.First(l => l.IsEnglish).Texts.Keys.ToHashSet();
        foreach (var language in languages)
        {
            var place = new ContentPlace($"texts/{language.Code}.json", 1);
            foreach (var term in language.Texts.Keys.Except(terms))
                problems.Add(new ContentProblem(place, $"the term '{term}' has no English text{Spelling.Hint(term, terms)}"));
            foreach (var term in terms.Except(language.Texts.Keys))
                problems.Add(new ContentProblem(place, $"the term '{term}' has no text in this language"));
        }
        return terms;
    }
}
