/*
 * Connects the parts of the main screen to the messages of a running mini game. Initialize sets up
 * the minimap, pad, gain notices and countdown and subscribes to the messages, each of which then
 * updates just the parts it concerns. Update tells the minimap in each frame whether the window is
 * hidden. Destroy takes down the progress bars, the countdown and the minimap.
 */
using Ardo.Combat;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>The main screen during a mini game. The board of the game lies on top of it.</summary>
public sealed class MiniGameInfoUI : UIBase2D
{
    public InGameInfoMinimap m_MiniMap = null!;
    public VirtualPad m_Pad = null!;
    public ExperienceBar m_PlayerExp = null!;
    public GainNotices m_Gains = null!;
    public MiniGameCountUI m_Count = null!;

    /// <summary>
    /// Created in Initialize under this window's node, unlike the public parts above; null before
    /// that.
    /// </summary>
    UnitProgressBarUI? m_uiProgressBar;

    public static MiniGameInfoUI? Current => UIManager.Instance?.Get<MiniGameInfoUI>(eUI_TYPE.MiniGameInfo);

    public VirtualPad MoveStick => m_Pad;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MiniGameInfo;

    public override void Initialize()
    {
        m_uiProgressBar = UnitProgressBarUI.Make(Node);
        m_MiniMap.Initialize();
        m_Pad.Initialize();
        // Draws the first state at once, as ShowExp does for the experience bar; later changes
        // arrive through the messages below.
        m_MiniMap.Set();
        ShowExp();
        On<Message.GameUpdateMinimap>(m_MiniMap.Set);
        On<Message.GameUpdateMinimapIcon>(m_MiniMap.UpdateIcon);
        On<Message.GameUpdateMinimapUnit>(message => m_MiniMap.UpdateUnit(message.nInstantId, message.eUnitState));
        On<Message.GameUpdateMinimapGimmick>(message => m_MiniMap.UpdateGimmick(message.nInstantId, message.objectState));
        On<Message.HideAndSeekScan>(message => m_MiniMap.UpdateHideAndSeekUnit(message.InstanceId, message.Type, message.Show));
        // Hides the pad for good as far as this class is concerned, as nothing here shows it
        // again.
        On<Message.GameUpdateFunkyFunky>(() => m_Pad.Node.Active = false);
        On<Message.GameUpdateCharacterInfo>(ShowExp);
        m_Gains.Initialize();
        m_Count.Initialize();
        On<Message.GameChangeExpGold>(message =>
        {
            ShowExp();
            m_Gains.OnChangeExpGold(message);
        });
    }

    public override void Destroy()
    {
        m_uiProgressBar?.Destroy();
        // The countdown holds its own message subscriptions, apart from those made with On in this
        // window, so it has to release them itself.
        m_Count.Destroy();
        m_MiniMap.Clear();
    }

    public override eBACK_TYPE Back() => HudBackKey.Back();

    public void UpdateMiniMap(bool bHide) => m_MiniMap.UpdateMinimap(bHide);

    protected override void Update() => UpdateMiniMap(IsHide);

    void ShowExp()
    {
        // Without a player unit the bar stays as it is until the next message about experience or
        // the character.
        if (UnitManager.Instance?.PC is { } pc) m_PlayerExp.Set(pc.p_UnitData);
    }
}
