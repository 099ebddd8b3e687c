namespace Ardo.People;

/// <summary>Something to do with a person: the words on its button, and what a press does.</summary>
/// <param name="Text">0 leaves the place of the button empty.</param>
/// <param name="IsOpen">False shows the button, but grey: the other one is away.</param>
public readonly record struct PersonAction(int Text, Action<Person>? Do, bool IsOpen = true)
{
    public static PersonAction None => default;
}
