using Ardo.Data;
using Ardo.Wire;
using ardo_msg_area;
using recipe_meta;

namespace Ardo.World;

/// <summary>Controls a plot of a farm, and reports how far its crop has grown.</summary>
public sealed partial class CropController : UnitController
{
    const float LOOKS_AGAIN = 1;

    Routine? m_coUpdateTime;
    ePROGRESS m_eProgress;

    public enum ePROGRESS
    {
        Lock = 0,
        None = 1,
        Beginning = 2,
        Middle = 3,
        Complete = 4,
        Destroy = 5,
    }

    DateTime CompleteTime => new(Math.Clamp(p_UnitData.GetData64(SyncVar.CROPS_COMPLETE_TIME1), 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    public override eControllerType GetControllerType() => eControllerType.CROP;

    public ePROGRESS GetProgress() => m_eProgress;

    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        UpdateState();
    }

    /// <summary>
    /// Reports the crop's state again after the model has been loaded. The bar above the plot is loaded at the same time, so it has missed earlier reports.
    /// </summary>
    public override void playAni_OnLoadingComplete()
    {
        base.playAni_OnLoadingComplete();
        OnChangedState(m_eProgress);
    }

    public override void Release()
    {
        OnChangedState(ePROGRESS.Destroy);
        base.Release();
    }

    /// <summary>Updates the state after the plot was unlocked, planted or harvested.</summary>
    public void UpdateState()
    {
        m_coUpdateTime?.Stop();
        if (p_UnitData[SyncVar.CROPS_SLOT_OPEN] == 0) OnChangedState(ePROGRESS.Lock);
        else if (p_UnitData[SyncVar.CROPS_RECIPE_META_ID] == 0) OnChangedState(ePROGRESS.None);
        else m_coUpdateTime = StartRoutine(coUpdateTime());
    }

    IEnumerator coUpdateTime()
    {
        double whole = MetaTable.Instance.Get<recipe_data>(p_UnitData[SyncVar.CROPS_RECIPE_META_ID])?.Making_time ?? 0;
        while ((CompleteTime - TimeManager.Instance.GetCurrentTime(false)).TotalSeconds is > 0 and var left)
        {
            ePROGRESS progress = left > whole / 2 ? ePROGRESS.Beginning : ePROGRESS.Middle;
            if (progress != m_eProgress) OnChangedState(progress);
            yield return Wait.Seconds(LOOKS_AGAIN);
        }
        OnChangedState(ePROGRESS.Complete);
    }

    void OnChangedState(ePROGRESS progress)
    {
        m_eProgress = progress;
        UpdateParts();
        MessageSender.Instance.GameUpdateUnitCrop(p_UnitData.InstantID, progress, CompleteTime);
    }
}
