using Ardo.Assets;
using Ardo.Data;
using ardo_msg_area;
using buff_meta;
using trigger_meta;

namespace Ardo.World;

/// <summary>A pool, and what is in its water.</summary>
public sealed class SpaInfo
{
    Node? m_effect;

    public SpaInfo(int triggerMetaId)
    {
        SpaTriigerInfo = new() { Trigger_meta_id = triggerMetaId };
        if (MetaTable.Instance.Get<trigger_data>(triggerMetaId) is { } row) Position = new((float)row.X, (float)row.Y, (float)row.Z);
    }

    public spa_trigger SpaTriigerInfo { get; private set; }

    public Vector3 Position { get; }

    public bool IsBuff => SpaTriigerInfo.Buff_meta_id != 0;

    /// <summary>None while there is nothing but water in it.</summary>
    public buff_data? Buff => MetaTable.Instance.Get<buff_data>(SpaTriigerInfo.Buff_meta_id);

    /// <summary>Seconds.</summary>
    public int RemainTime => IsBuff ? (int)Math.Max(0, (SpaTriigerInfo.End_time - TimeManager.ServerTicks) / TimeSpan.TicksPerSecond) : 0;

    public void Take(spa_trigger state)
    {
        SpaTriigerInfo = state;
        RemoveBuffEffect();
        if (Buff?.Trigger_effect_path is not { Length: > 0 } path || RuntimeObjectManager.Instance?.Instantiate<Node>(path, usePatch: true) is not { } effect)
            return;
        (m_effect, effect.Position) = (effect, Position);
    }

    /// <summary>The water forgets what was in it when its time is over.</summary>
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
