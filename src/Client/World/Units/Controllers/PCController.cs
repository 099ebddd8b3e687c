using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Controls the player's own character. It reacts to the player at once and informs the server.</summary>
public sealed partial class PCController : OtherPCController
{
    /// <summary>The NPC who accompanies the character for a quest; null for none.</summary>
    public UnitController? WithNpcController { get => field.Live(); set; }

    /// <summary>The NPC whom the character escorts for a quest; null for none.</summary>
    public UnitController? MoveNpcController { get => field.Live(); set; }

    public Vector3 UnitHeadPosition => p_UnitParts?.HeadBone?.Position ?? p_Transform.Position + Vector3.UnitY * (float)p_UnitData.UnitMetaData.Height;

    /// <summary>Ends the combo, and asks the player how to revive the character. In sleep mode, the question waits until the player is back.</summary>
    public override void OnDead()
    {
        base.OnDead();
        ClearCombo();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.SleepMode) == true) MessageSender.Instance.SleepModeUpdateDead();
        else MessageSender.Instance.GameShowRevival(isOtherPcRevival: false);
    }

    /// <summary>Initialises everything on the screen that shows the character, after his model has been loaded.</summary>
    public override void playAni_OnLoadingComplete()
    {
        base.playAni_OnLoadingComplete();
        p_UnitParts?.onRefreshShadow = UpdateProjectionShadowRender;
        EnergyManager.Instance.Follow();
        MessageSender.Instance.GameChangeExpGold(bIsExp: true, p_UnitData.Experience, bInit: true);
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: true);
        MessageSender.Instance.GameFieldPKState();
        MessageSender.Instance.GameBuffSetPCId(p_UnitData.InstantID);
        VehicleManager.SetEquipVehicle(p_UnitData.VehicleDbId);
    }

    /// <summary>Changes the character's model and skills when he is transformed, or back.</summary>
    public override void changeTransform()
    {
        m_Wish = null;
        base.changeTransform();
        SkillManager.Instance.TransformSkill();
        if (p_UnitData.IsTransform) InGameInfoContentManager.Instance.SetChangeTrasnform(true);
        else InGameInfoContentManager.Instance.AllOpen();
        CameraHandler.Instance?.FollowCameraTargetPivot();
        if (DataManager.Instance.Access<Data.World>().IsMiniGame) MessageSender.Instance.MiniGameActiveSkillUpdate();
    }

    /// <summary>Updates the shadow after the equipment has changed.</summary>
    public void UpdateProjectionShadowRender() => checkShadowOption();

    protected override void Update()
    {
        base.Update();
        m_fMoveDelay -= Clock.Delta;
        UpdateSkillRequest();
        UpdateSpirit();
        UpdateCombo();
    }
}
