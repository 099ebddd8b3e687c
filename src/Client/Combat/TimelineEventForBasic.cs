using Ardo.Options;
using action_meta;

namespace Ardo.Combat;

/// <summary>Plays the effects and sounds of the actions of pets and vehicles. They aren't units, so all other events have no meaning for them.</summary>
public sealed class TimelineEventForBasic : Component
{
    public void Run(timeline_event row, unit_meta.AniType_e action)
    {
        if (row.Event_type == TimeLineEventType_e.EventEffect) EventEffect(row);
        else if (row.Event_type == TimeLineEventType_e.EventSound && App.Random.Next(1, 100) <= row.Sound_play_rate)
            SoundManager.Instance?.PlayEffectSound(row.Sound_name, Node.Position, null, (float)row.Volume_weight, row.IsVoice, action, bHitSound: false);
    }

    void EventEffect(timeline_event row)
    {
        if (string.IsNullOrEmpty(row.Effect_path))
        {
            Debug.LogWarning($"action meta effect {Node.Name} is null");
            return;
        }
        Node? anchor = row is { Effect_attach: true, Effect_boneName: { Length: > 0 } bone } ? EngineFunc.FindChildByName(bone, Node) : Node;
        TimelineEvent.PlayEffect(row, anchor, Node.InstanceId)?.SetLayer(Node.Layer);
    }
}
