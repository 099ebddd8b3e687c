using skill_meta;

namespace Ardo.Realm.World;

/// <summary>The skill that a player carries out, and which of its blows the realm has heard of.</summary>
public sealed class Deed(skill_data skill, DateTime began)
{
    // Long enough for the last arrow to come down.
    private static readonly TimeSpan s_longest = TimeSpan.FromSeconds(12), s_evading = TimeSpan.FromMilliseconds(450);

    private readonly HashSet<int> m_told = [];

    public skill_data Skill => skill;

    /// <summary>True once for each blow, while the skill can still have an effect.</summary>
    public bool Tell(int blow, DateTime now) => now - began < s_longest && m_told.Add(blow);

    /// <summary>Out of the way: nothing meets the character in the first moment of such a skill.</summary>
    public bool Evades(DateTime now) => skill.Dodge && now - began < s_evading;
}
