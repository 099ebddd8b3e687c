namespace Ardo.People;

/// <summary>The guild of a character.</summary>
public readonly record struct PersonGuild(long DbId, string Name, int Emblem, int Level)
{
    public bool IsOne => DbId > 0;
}
