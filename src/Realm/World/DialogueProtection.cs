using Ardo.Realm.Quests;
using ardo_msg_event;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>
/// During dialogues and scenes, monsters don't attack a character for a limited time, as long as the character doesn't move or act. The client reports when a
/// dialogue or scene begins. The server checks whether there can be one.
/// </summary>
public sealed class DialogueProtection(GameServer server) : IFeature
{
    // The end of a dialogue is handled by QuestWarps, since it may teleport the character.
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cn_event_npc_dialogue_start>((player, _) => Begin(player.Avatar, isFilm: false, SpeaksTo));
        handlers.On<cn_event_cut_scene_start>((player, _) => Begin(player.Avatar, isFilm: true, ShowsTo));
    }

    /// <summary>
    /// Starts the protection. If the client reports the same dialogue or scene again, the protection isn't extended. A dialogue that follows a scene does
    /// extend it.
    /// </summary>
    void Begin(Avatar? avatar, bool isFilm, Func<Avatar, bool> isKnown)
    {
        if (avatar is not null && !avatar.Dialogue.GoesOn(avatar.Position, isFilm))
            avatar.BeginDialogue(isKnown(avatar), server.Now, isFilm);
    }

    /// <summary>Whether there is an NPC nearby, or a quest that has a dialogue now.</summary>
    bool SpeaksTo(Avatar avatar) => server.Get<QuestTracker>().HasDialogue(avatar)
        || avatar.Zone.Near(avatar.Position, Talk.EarShot).Any(unit => unit.Row.UnitType == UnitType_e.Npc && avatar.Sees(unit));

    /// <summary>Whether there can be a scene now: the scene of a quest, of a place nearby, or of a boss whom nobody has attacked yet.</summary>
    bool ShowsTo(Avatar avatar) => server.Get<QuestTracker>().HasDialogue(avatar) || avatar.Zone.Row.Prologue
        || (avatar.Zone.Run is not null && avatar.Zone.Creatures.Any(creature => creature is { Row.UnitType: UnitType_e.Boss, DamageBy.Count: 0 }))
        || server.Data.Rows<trigger_meta.trigger_data>().Values.Any(row => row.Zone_meta_id == avatar.Zone.Row.Meta_id && !string.IsNullOrEmpty(row.Cut_scene)
            && avatar.Position.DistanceTo(new(row.X, row.Y, row.Z)) <= row.Radius + Talk.EarShot);
}

/// <summary>
/// The dialogue or scene that a character's client has reported, and the place at which the character has completed a part of the story. Monsters don't attack
/// the character there until it moves, attacks, or some time has passed. The character's next avatar takes over this object.
/// </summary>
sealed class DialogueState
{
    /// <summary>s_longest: enough for the longest dialogue, even for slow readers. s_calm: how long a hit by the character ends the protection.</summary>
    static readonly TimeSpan s_longest = TimeSpan.FromMinutes(5), s_calm = TimeSpan.FromSeconds(2);

    Position? m_place, m_protectedAt;
    DateTime m_since;
    DateTime? m_struckAt;
    bool m_isKnown, m_isFilm;

    /// <summary>Whether the dialogue or scene isn't over, even if the character has walked away from it.</summary>
    public bool IsOpen => m_place is not null;

    public bool IsAt(Position position) => m_place?.DistanceTo(position) < 1;

    public bool Protects(Position position, DateTime now) => now - m_since < s_longest && !(now - m_struckAt < s_calm)
        && ((IsAt(position) && m_isKnown) || m_protectedAt?.DistanceTo(position) < 1);

    /// <summary>Whether a report at this position is about the present dialogue or scene. A dialogue after a scene is a new one.</summary>
    public bool GoesOn(Position position, bool isFilm) => IsAt(position) && m_isKnown && (isFilm || !m_isFilm);

    public void Begin(Position position, bool isKnown, DateTime now, bool isFilm) => (m_place, m_isKnown, m_since, m_isFilm) = (position, isKnown, now, isFilm);

    /// <summary>Protects the character at this position, because it has completed a part of the story there.</summary>
    public void ProtectAt(Position position, DateTime now) => (m_protectedAt, m_since) = (position, now);

    public void End() => m_place = null;

    public void EndByAttack() => (m_place, m_protectedAt) = (null, null);

    /// <summary>Called when a hit of the character has met another unit.</summary>
    public void OnHitLanded(DateTime now) => m_struckAt = now;
}
