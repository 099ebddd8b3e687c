using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Leads the player's own character: it answers the player at once and tells the server.</summary>
public sealed partial class PCController : OtherPCController
{
    /// <summary>Who goes along with the character for a quest.</summary>
    public UnitController? WithNpcController { get => field.Live(); set; }

    /// <summary>Whom the character guards on his way.</summary>
    public UnitController? MoveNpcController { get => field.Live(); set; }

    public Vector3 UnitHeadPosition => p_UnitParts?.HeadBone?.Position ?? p_Transform.Position + Vector3.UnitY * (float)p_UnitData.UnitMetaData.Height;

    /// <summary>Whoever sleeps is asked how to get up when he comes back.</summary>
    public override void OnDead()
    {
        base.OnDead();
        ClearCombo();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.SleepMode) == true) MessageSender.Instance.SleepModeUpdateDead();
        else MessageSender.Instance.GameShowRevival(isOtherPcRevival: false);
    }

    /// <summary>The character stands in the world: everything on the screen that shows it begins anew.</summary>
    public override void playAni_OnLoadingComplete()
    {
        base.playAni_OnLoadingComplete();
        EnergyManager.Instance.Follow();
        MessageSender.Instance.GameChangeExpGold(bIsExp: true, p_UnitData.Experience, bInit: true);
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: true);
        MessageSender.Instance.GameFieldPKState();
        MessageSender.Instance.GameBuffSetPCId(p_UnitData.InstantID);
        VehicleManager.SetEquipVehicle(p_UnitData.VehicleDbId);
    }

    /// <summary>Another body has other skills.</summary>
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

    /// <summary>What the character holds has changed, and its shadow with it.</summary>
    public void UpdateProjectionShadowRender() => checkShadowOption();

    protected override void Update()
    {
        base.Update();
        m_fMoveDelay -= Clock.Delta;
        UpdateWish();
        UpdateSpirit();
        UpdateCombo();
    }
}
