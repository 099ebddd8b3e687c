namespace Ardo.People;

/// <summary>The guild that somebody belongs to.</summary>
public readonly record struct PersonGuild(long DbId, string Name, int Emblem, int Level)
{
    public bool IsOne => DbId > 0;
}
