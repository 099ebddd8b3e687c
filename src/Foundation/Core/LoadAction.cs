namespace Ardo.Core;

/// <summary>A text in the queue of <see cref="CSVReader"/>.</summary>
/// <param name="List">The list to fill; null for none.</param>
public readonly record struct LoadAction(IList? List, string Text, string Name, bool IsHash, bool Stream)
{
    public LoadAction(string text, string name)
        : this(null, text, name, false, false)
    {
    }
}
