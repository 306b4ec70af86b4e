using System.Collections.Generic;
using System.Linq;
using Engine.Ui;

namespace Engine;

/// <summary>
/// Reads all content of the running host anew and lists every mistake: unknown classes, members, names, methods and
/// terms, names used twice and values of the wrong kind. What the game has loaded stays untouched, and no hooks run.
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
        foreach (var source in module.Sources)
            _ = source.Names.Count();
        problems.UnionWith(module.Reported);
        return [.. problems.OrderBy(p => p.Place.File, System.StringComparer.Ordinal).ThenBy(p => p.Place.Line)];
    }

    /// <summary>Gives the terms that have an English text; other languages may have fewer, but none of their own.</summary>
    private static HashSet<string> CheckTexts(IReadOnlyList<string> folders, HashSet<ContentProblem> problems)
    {
        var languages = Language.FindAll(folders, p => problems.Add(p));
        var terms = languages.First(l => l.IsEnglish).Texts.Keys.ToHashSet();
        foreach (var language in languages)
            foreach (var term in language.Texts.Keys.Except(terms))
                problems.Add(new ContentProblem(new ContentPlace($"texts/{language.Code}.json", 1), $"the term '{term}' has no English text{Spelling.Hint(term, terms)}"));
        return terms;
    }
}
