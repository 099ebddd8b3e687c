using ardo_msg_event;

namespace Ardo.Realm.World;

/// <summary>Whoever listens to somebody, or looks at a scene, is left in peace, as long as he stands there and does nothing else.</summary>
public sealed class Listeners : IFeature
{
    // The end of a talk may lead elsewhere, so QuestWarps hears of it.
    public void Register(Handlers handlers)
    {
        handlers.On<cn_event_npc_dialogue_start>((player, _) => player.Avatar?.ListensAt = player.Avatar.Place);
        handlers.On<cn_event_cut_scene_start>((player, _) => player.Avatar?.ListensAt = player.Avatar.Place);
    }
}
