using Ardo.Realm.Quests;
using ardo_msg_event;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Whoever listens to somebody, or looks at a scene, is left in peace, as long as he stands there and does nothing else, though not for ever.
/// His game says when that begins; whether there is anything to hear or to see, the realm knows itself.
/// </summary>
public sealed class DialogueProtection(GameServer server) : IFeature
{
    // The end of a talk may lead elsewhere, so QuestWarps hears of it.
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cn_event_npc_dialogue_start>((player, _) => Begin(player.Avatar, isFilm: false, SpeaksTo));
        handlers.On<cn_event_cut_scene_start>((player, _) => Begin(player.Avatar, isFilm: true, ShowsTo));
    }

    /// <summary>What begins again before it has ended is still the same, and lasts no longer. A talk where a film was is another thing.</summary>
    void Begin(Avatar? avatar, bool isFilm, Func<Avatar, bool> isKnown)
    {
        bool goesOn = avatar is { IsSpokenTo: true, HearsSomebody: true } && (isFilm || !avatar.Watches);
        if (avatar is not null && !goesOn)
            avatar.Listen(isKnown(avatar), server.Now, isFilm);
    }

    /// <summary>Somebody who can be talked to there, or the story itself.</summary>
    bool SpeaksTo(Avatar avatar) => server.Get<QuestTracker>().HasDialogue(avatar)
        || avatar.Zone.Near(avatar.Position, Talk.EarShot).Any(unit => unit.Row.UnitType == UnitType_e.Npc && avatar.Sees(unit));

    /// <summary>A scene of the story or of the place, or a great foe that shows itself before anybody has struck it.</summary>
    bool ShowsTo(Avatar avatar) => server.Get<QuestTracker>().HasDialogue(avatar) || avatar.Zone.Row.Prologue
        || (avatar.Zone.Run is not null && avatar.Zone.Creatures.Any(creature => creature is { Row.UnitType: UnitType_e.Boss, Wounds.Count: 0 }))
        || server.Data.Rows<trigger_meta.trigger_data>().Values.Any(row => row.Zone_meta_id == avatar.Zone.Row.Meta_id && !string.IsNullOrEmpty(row.Cut_scene)
            && avatar.Position.DistanceTo(new(row.X, row.Y, row.Z)) <= row.Radius + Talk.EarShot);
}
