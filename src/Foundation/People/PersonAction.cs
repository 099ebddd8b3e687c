namespace Ardo.People;

/// <summary>An action for a character in a list: the text of its button and what a click does.</summary>
/// <param name="Text">The button's text id; 0 hides the button.</param>
/// <param name="IsOpen">False disables the button because the other character is offline.</param>
public readonly record struct PersonAction(int Text, Action<Person>? Do, bool IsOpen = true)
{
    public static PersonAction None => default;
}
