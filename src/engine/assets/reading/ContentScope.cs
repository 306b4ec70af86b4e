using System;

namespace Engine;

/// <summary>What a file's values can name, and where its mistakes are told.</summary>
internal abstract class ContentScope
{
    /// <summary>The shared object of that name and kind. It may still be empty: all are filled before anyone uses one.</summary>
    public abstract object Refer(ContentValue name, Type wanted);

    /// <summary>An object of the same file; a text like "#Title" or "#Price/Icon" names it.</summary>
    public virtual SceneObject FindObject(string path, ContentPlace place) =>
        throw new ContentError(place, $"'{path}' names an object, which only templates and scenes have");

    public abstract void Report(ContentProblem problem);

    /// <summary>Tells when the content is checked and the term has no text.</summary>
    public virtual void CheckTerm(ContentValue term) { }

    /// <summary>Remembers, when the content is checked, where an object is written and by which include it got there.</summary>
    public virtual void Note(object written, ContentPlace place, ContentPlace? include = null) { }

    public void Report(ContentError error, string about = "") =>
        Report(new ContentProblem(error.Place, about == "" ? error.Message : $"{about}: {error.Message}"));
}
