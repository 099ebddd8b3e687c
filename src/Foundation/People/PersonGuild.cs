/*
 * Describes a character's guild; the default value, with DbId 0, means none.
 */
namespace Ardo.People;

public readonly record struct PersonGuild(long DbId, string Name, int Emblem, int Level)
{
    public bool IsOne => DbId > 0;
}
