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
        bool goesOn = avatar is { IsInDialogue: true, IsDialogueConfirmed: true } && (isFilm || !avatar.IsWatchingScene);
        if (avatar is not null && !goesOn)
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
