using action_meta;
using Ardo.Wire;
using hitattribute_meta;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Realm.World;

/// <summary>A skill that a player has cast, and the units that its hits have met so far.</summary>
public sealed class SkillCast
{
    /// <summary>The tables give the moments of a skill as numbers of frames.</summary>
    public const double FramesPerSecond = 30;

    // s_longest: how long after the cast its hits are accepted. This is enough for the last projectile to land.
    static readonly TimeSpan s_longest = TimeSpan.FromSeconds(12), s_evading = TimeSpan.FromMilliseconds(450);

    static readonly timeline_event s_plain = new()
    {
        Event_type = TimeLineEventType_e.EventCrash, Attacked_state = BeAttacked_e.ATTACKED, Hit_attribute_type = HitAttributeType_e.CUT,
    };

    readonly DateTime m_began;
    readonly List<timeline_event> m_blows;
    readonly HashSet<(int Blow, int Unit)> m_met = [];
    readonly HashSet<int> m_pulled = [], m_inspiring = [];

    public SkillCast(skill_data skill, DateTime began, GameData data)
    {
        Skill = skill;
        m_began = began;
        m_blows = SkillHits.Of(skill, data.Find<action_data>);
        if (m_blows.Count == 0)
            m_blows.Add(s_plain);
    }

    public skill_data Skill { get; }

    /// <summary>Unit ID of the skill's target; 0 for a skill without one.</summary>
    public int Target { get; init; }

    /// <summary>Returns the hit with this index; null if there is none, or if the cast was too long ago.</summary>
    public timeline_event? HitAt(int number, DateTime now) => now - m_began < s_longest ? m_blows.ElementAtOrDefault(number) : null;

    public static bool CanCause(timeline_event blow, BeAttacked_e reaction) =>
        reaction is BeAttacked_e.ATTACKED or BeAttacked_e.HIT_GUARD
        || (reaction != BeAttacked_e._BEGIN && (reaction == blow.Attacked_state || reaction == blow.Post_attack?.Post_attacked_state));

    /// <summary>Returns true if this hit hasn't hit the unit before.</summary>
    public bool Meets(int blow, int unit) => m_met.Add((blow, unit));

    /// <summary>
    /// Whether a hit adds fighting spirit. Each hit of a skill does so only once, even if it consists of several projectiles. Normal attacks do so every time.
    /// </summary>
    public bool AddsSpirit(int blow) => Skill.SkillType == SkillType_e.Normal || m_inspiring.Add(blow);

    /// <summary>Returns true if the skill can pull units closer and hasn't pulled this unit yet.</summary>
    public bool Pulls(int unit, DateTime now) => now - m_began < s_longest && m_blows.Exists(MayPull) && m_pulled.Add(unit);

    static bool MayPull(timeline_event blow) =>
        blow.Event_type is TimeLineEventType_e.EventProjectile or TimeLineEventType_e.EventProjectileEx
        || blow.Post_attack?.Type == PostAttackType_e.AroundPullProjectile;

    /// <summary>Returns the hit's share of the skill's damage. The shares of all hits add up to 1.</summary>
    public double ShareOf(timeline_event blow)
    {
        double all = m_blows.Sum(b => b.Damage_rate);
        return all > 0 ? blow.Damage_rate / all : 1.0 / m_blows.Count;
    }

    /// <summary>Whether the character evades all attacks now, as in the first moment of a dodging skill.</summary>
    public bool Evades(DateTime now) => Skill.Dodge && now - m_began < s_evading;
}
