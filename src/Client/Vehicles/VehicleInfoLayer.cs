/*
 * Shows one vehicle at a time: Set stores the selection and fills the name, stars, experience,
 * model and stats from it. PlayChange hides the model behind an effect and starts a timer that
 * calls Show to reveal it again. Both methods share m_coChange, the pending reveal, and stop it
 * before they change what is visible. Initialize prepares the stats panel and the cancel button.
 */
using Ardo.Companions;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.World;

namespace Ardo.Vehicles;

/// <summary>The selected vehicle as a 3D model, with its name, experience and stats.</summary>
public sealed class VehicleInfoLayer : Component
{
    const int NOT_HERE = 50849, TOP = 21704;
    const float CHANGE_SECONDS = 0.5f, CHANGE_VOLUME = 0.6f;
    const string CHANGE_SOUND = ConfigData.SOUND_UI_VEHICLE_CHANGE;

    public ModelStage m_stage = null!;

    /// <summary>The stage with the model.</summary>
    public Node m_objPreviewVehicle = null!;

    /// <summary>The effect that plays when another vehicle is equipped.</summary>
    public Node m_objEffectChange = null!;

    public Label m_lbVehicleName = null!, m_lbVehicleExp = null!;
    public Bar m_pbVehicleExp = null!;
    public GradeStars m_gradeStar = null!;
    public VehicleCombatInfo m_vehicleCombatInfo = null!;

    /// <summary>Unequips the current vehicle.</summary>
    public Button m_btnVehicleCancel = null!;

    Routine? m_coChange;

    public VehicleItem Selected { get; private set; }

    public void Initialize()
    {
        m_vehicleCombatInfo.Initialize();
        // Id 0 in place of a vehicle's id asks for no vehicle to be equipped. The view stays as it
        // is until Set is called again.
        m_btnVehicleCancel.Clicked.Add(static () => NetworkManager.Instance?.cq_vehicle_change(0));
        m_objEffectChange.Active = false;
    }

    public void Set(VehicleItem selected)
    {
        Selected = selected;
        m_btnVehicleCancel.Active = selected.IsEquip;
        m_gradeStar.Grade = selected.Mount.Grade;
        m_pbVehicleExp.Node.Active = selected.IsSummoned;
        // Only ShowExperience writes this text, and it runs for owned vehicles only, so the text
        // of the previous selection must go.
        m_lbVehicleExp.Text = "";
        if (selected.ItemRow is { } thing)
        {
            m_lbVehicleName.Text = selected.IsSummoned ? $"Lv.{selected.Mount.Level} {thing.ItemName}"
                : $"{thing.ItemName}\n({LocalizeText.Translation(NOT_HERE)})";
            m_lbVehicleName.Color = GameDataFunc.GetItemGradeColor(thing.Grade);
            m_stage.Show(thing, model => VehicleController.AnimateModel(model, thing.Meta_id));
        }
        if (selected.IsSummoned) ShowExperience(selected);
        m_vehicleCombatInfo.SetData(selected);
    }

    /// <summary>Plays the effect with which another vehicle appears.</summary>
    public void PlayChange()
    {
        // Without this, the timer of an earlier change would show the model in the middle of the
        // new effect.
        m_coChange?.Stop();
        m_objPreviewVehicle.Active = m_objEffectChange.Active = false;
        // Switching the node off and on again restarts an effect that is still playing.
        m_objEffectChange.Active = true;
        SoundManager.Instance?.PlayShot(CHANGE_SOUND, CHANGE_VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
        m_coChange = After(CHANGE_SECONDS, () => Show(bShow: true), realTime: true);
    }

    /// <summary>Hides the model while another window shows a vehicle, or shows it again.</summary>
    public void Show(bool bShow)
    {
        // Stops a pending reveal, so that a model hidden during the effect isn't shown again by
        // the timer.
        m_coChange?.Stop();
        m_objEffectChange.Active = false;
        m_objPreviewVehicle.Active = bShow;
        if (bShow) m_stage.Play(unit_meta.AniType_e.Idle01, bLoop: true);
    }

    void ShowExperience(VehicleItem selected)
    {
        // Experience is a running total, so the bar counts from the end of the previous level. If
        // level 2 ends at 200 and level 3 at 300, a level 3 vehicle with 250 shows 50 of 100, a
        // value of 0.5. At the maximum level the value is 0 and a text replaces the numbers.
        m_pbVehicleExp.Value = VehicleManager.GetVehicleExpRate(
            selected.Row, selected.Mount.Level, selected.Mount.Exp, selected.Mount.Grade, out int current, out int needed, out bool max);
        m_lbVehicleExp.Text = max ? LocalizeText.Translation(TOP) : UiFormat.Ratio(current, needed);
    }
}
