using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>Shows that a vehicle was summoned, has gained a level, or has got a higher grade. A tap skips the effect before the result.</summary>
public sealed class VehicleEvolveResultUI : EvolveResultUI, IUIParam<VehicleEvolveResultUI.VehicleEvolveResultParam>
{
    const int LEVEL_UP = 50821, STAR_UP = 57748, CAME = 81514;
    const float EFFECT_SECONDS = 2, SKIP_AFTER = 0.3f, TITLE_SECONDS = 0.3f;

    public Label m_lbSummonItemName = null!, m_lbEvolveNotice = null!;

    /// <summary>The effects that play before the result: for a summoned vehicle, and for a higher grade.</summary>
    public Node m_objEffectSummon = null!, m_objEffectEvolve = null!;

    /// <summary>The new vehicle, or the comparison of before and after.</summary>
    public Node m_objSummons = null!, m_objEvolve = null!;

    /// <summary>The light behind the comparison, which appears after the title.</summary>
    public Node m_objEffect = null!;

    public GradeStars m_summonGradeStar = null!;
    public VehicleSlotUI m_before = null!, m_after = null!;
    public RowPool<StatLine> m_abilityComponent = null!;

    VehicleEvolveResultParam m_param;
    double m_fBegin;

    public enum eResultType
    {
        Enhance = 0,
        Summons = 1,
        Evolve = 2,
    }

    protected override bool CanSkip => Clock.RealTime - m_fBegin >= SKIP_AFTER;

    public override eUI_TYPE GetUIType() => eUI_TYPE.VehicleEvolveResult;

    public void Set(VehicleEvolveResultParam param)
    {
        (m_param, m_fBegin) = (param, Clock.RealTime);
        m_objSummons.Active = m_objEvolve.Active = false;
        m_objEffectSummon.Active = param.ResultType == eResultType.Summons;
        m_objEffectEvolve.Active = param.ResultType == eResultType.Evolve;
        Begin(EFFECT_SECONDS);
        if (param.ResultType == eResultType.Enhance) End();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objSummons.SetLayer(Node.Layer);
    }

    protected override void OnClose()
    {
        base.OnClose();
        m_param.OnClose?.Invoke();
    }

    protected override void ShowResult()
    {
        m_objEffectSummon.Active = m_objEffectEvolve.Active = false;
        if (MetaTable.Instance.Get<item_data>(m_param.ItemMetaId) is not { } thing
            || VehicleManager.GetVehicleMetaDataByItemMetaId(thing.Meta_id) is not { } row) return;
        SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.ItemGradeUp);
        m_lbTitle.Text = LocalizeText.Translation(m_param.ResultType switch { eResultType.Summons => CAME, eResultType.Evolve => STAR_UP, _ => LEVEL_UP });
        // Activating the title again restarts its animation.
        m_lbTitle.Active = m_objEffect.Active = false;
        m_lbTitle.Active = true;
        After(TITLE_SECONDS, () => m_objEffect.Active = true, realTime: true);
        if (m_param.ResultType == eResultType.Summons) ShowSummonResult(thing);
        else ShowEvolveResult(row);
    }

    void ShowSummonResult(item_data thing)
    {
        m_objSummons.Active = true;
        m_lbSummonItemName.Text = thing.ItemName;
        m_lbSummonItemName.Color = GameDataFunc.GetItemGradeColor(thing.Grade);
        m_summonGradeStar.Grade = 1;
        m_stage.Show(thing, model => VehicleController.AnimateModel(model, thing.Meta_id));
    }

    void ShowEvolveResult(vehicle_data row)
    {
        int before = m_param.ResultType == eResultType.Evolve ? m_param.CurrentGrade - 1 : m_param.CurrentGrade;
        m_objEvolve.Active = true;
        m_before.Set(row, before, m_param.PrevLevel);
        m_after.Set(row, m_param.CurrentGrade, m_param.CurrentLevel);
        m_abilityComponent.Fill(VehicleStatLines.Of(StatsOf(row, m_param.CurrentGrade, m_param.CurrentLevel), StatsOf(row, before, m_param.PrevLevel)));
        // At the highest grade there is no next upgrade to announce.
        m_lbEvolveNotice.Active = m_param.ResultType == eResultType.Enhance && VehicleManager.GetNextUpgrade(row, m_param.CurrentGrade) is not null
            && VehicleManager.IsVehicleMaxLevel(row, m_param.CurrentLevel, m_param.CurrentGrade);
    }

    /// <summary>Returns the stats of a grade and level. After feeding, the stats that come from the level stand first, else the speed of the grade.</summary>
    Dictionary<StatType_e, int> StatsOf(vehicle_data row, int nGrade, int nLevel)
    {
        IEnumerable<int> abilities = VehicleManager.GetAbilities(row, nGrade, nLevel);
        return VehicleManager.GetStats(row, m_param.ResultType == eResultType.Enhance ? abilities.Reverse() : abilities);
    }

    /// <param name="ItemMetaId">Meta id of the vehicle's item.</param>
    public readonly record struct VehicleEvolveResultParam(eResultType ResultType, int ItemMetaId, int CurrentGrade, int PrevLevel, int CurrentLevel,
        Action? OnClose = null);
}
