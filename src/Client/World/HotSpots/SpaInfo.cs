using Ardo.Assets;
using Ardo.Data;
using ardo_msg_area;
using buff_meta;
using trigger_meta;

namespace Ardo.World;

/// <summary>A pool, and the buff that an item has given it.</summary>
public sealed class SpaInfo
{
    Node? m_effect;

    public SpaInfo(int triggerMetaId)
    {
        SpaTriigerInfo = new() { Trigger_meta_id = triggerMetaId };
        if (MetaTable.Instance.Get<trigger_data>(triggerMetaId) is not { } row) return;
        (Position, Radius) = (new((float)row.X, (float)row.Y, (float)row.Z), (float)row.Radius);
    }

    public spa_trigger SpaTriigerInfo { get; private set; }

    public Vector3 Position { get; }

    public float Radius { get; }

    public bool IsBuff => SpaTriigerInfo.Buff_meta_id != 0;

    /// <summary>Null if the pool has no buff.</summary>
    public buff_data? Buff => MetaTable.Instance.Get<buff_data>(SpaTriigerInfo.Buff_meta_id);

    /// <summary>Seconds until the buff ends; 0 for no buff.</summary>
    public int RemainTime => IsBuff ? (int)Math.Max(0, (SpaTriigerInfo.End_time - TimeManager.ServerTicks) / TimeSpan.TicksPerSecond) : 0;

    public void Take(spa_trigger state)
    {
        SpaTriigerInfo = state;
        RemoveBuffEffect();
        if (Buff?.Trigger_effect_path is not { Length: > 0 } path || RuntimeObjectManager.Instance?.Instantiate<Node>(path, usePatch: true) is not { } effect)
            return;
        (m_effect, effect.Position) = (effect, Position);
    }

    /// <summary>Removes the buff if its time is over. Returns whether it was removed.</summary>
    public bool HasEnded()
    {
        if (!IsBuff || TimeManager.ServerTicks < SpaTriigerInfo.End_time) return false;
        Take(new() { Trigger_meta_id = SpaTriigerInfo.Trigger_meta_id });
        return true;
    }

    public void RemoveBuffEffect()
    {
        m_effect.Live()?.Destroy();
        m_effect = null;
    }
}
