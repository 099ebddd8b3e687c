using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Combat;

/// <summary>The revival window. Asks a dead player whether to revive, or asks a living player whether to revive another player.</summary>
public sealed class MsgBoxUI_Revival : UIBase2D, IUIParam<MsgBoxUI_Revival.RevivalParam>
{
    const int FALLEN = 20823, HELP_TITLE = 52260, SOMEBODY_FELL = 52261, SOMEBODY_HELPS = 52266, HELP = 52262, NOT_NOW = 52263;
    const int BACK_TO_TOWN = 20826, LEAVE_DUNGEON = 20808, STAND_UP = 20830, NO_STONE = 52264;

    public Label m_lbTitle = null!;
    public Node m_objMine = null!;
    public Label m_lbDescription = null!;
    public Label m_lbDungeonCount = null!;
    public Label m_lbTicketCount = null!;
    public TextureWidget m_texIcon = null!;
    public Label m_lbOther = null!;
    public UIButtonMultiWidget m_btnCancel = null!;
    public UIButtonMultiWidget m_btnResurrection = null!;
    public Label m_lbConfirm = null!;
    public Node m_objDisable = null!;

    const float BREATH = 0.5f;

    double m_fClosed = double.NegativeInfinity, m_fDeaf;
    Action? m_onCancel;
    string m_strCancel = "";
    Action? m_onResurrection;

    /// <summary>Instance id of the dead player whom this player may revive; 0 when the window offers the player's own revival.</summary>
    int m_nFallen;

    /// <summary>Whether the window asks a dead player to accept another player's help.</summary>
    internal bool OffersHelp => !m_objMine.Active && m_nFallen == 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBoxRevival;

    /// <summary>Watches the dead player: the window closes when he has been revived or has left.</summary>
    public override void Initialize()
    {
        Watch(() => m_nFallen != 0 && World.UnitManager.Instance?.GetUnit(m_nFallen)?.p_UnitState.IsDead() != true, over =>
        {
            if (over) SelfClose();
        });
        Watch(() => m_objMine.Active && !RevivalText.CanPay, lacks => m_btnResurrection.DisabledReason = lacks ? LocalizeText.Translation(NO_STONE) : "");
    }

    /// <summary>The back key does nothing: the player has to choose a button.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(RevivalParam param)
    {
        (m_onCancel, m_onResurrection, m_nFallen) = (param.onCancel, param.onResurrection, param.nFallen);
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.DungeonResult) == true || DataManager.Instance.Player is null)
        {
            SelfClose();
            return;
        }
        // If the window reopens right after closing, clicks are ignored for a moment: they were meant for the previous question.
        m_fDeaf = Clock.RealTime - m_fClosed < BREATH ? Clock.RealTime + BREATH : 0;
        bool mine = string.IsNullOrEmpty(param.strOtherName), helped = !mine && World.UnitManager.Instance?.PC?.p_UnitState.IsDead() == true;
        m_objMine.Active = mine;
        m_lbOther.Active = !mine;
        m_lbTitle.Text = LocalizeText.Translation(mine ? FALLEN : HELP_TITLE);
        m_lbOther.Text = LocalizeText.Translation(helped ? SOMEBODY_HELPS : SOMEBODY_FELL, Label.Escape(param.strOtherName ?? ""));
        if (mine) ShowOwn();
        ShowStones();
        // A revival by another player costs that player's stone, so no price is shown.
        if (helped) m_lbTicketCount.Active = m_texIcon.Active = false;
        m_btnResurrection.Active = !mine || RevivalText.IsPossible;
        m_objDisable.Active = !m_btnResurrection.Active;
        m_lbConfirm.Text = LocalizeText.Translation(mine ? STAND_UP : HELP);
        m_btnCancel.Text = m_strCancel = LocalizeText.Translation(!mine ? NOT_NOW : RevivalText.World.IsDungeon ? LEAVE_DUNGEON : BACK_TO_TOWN);
    }

    /// <summary>Shows on a button in how many seconds automatic play will choose it; 0 shows no time.</summary>
    internal void ShowLeft(int seconds)
    {
        string left = seconds > 0 ? $" ({UiFormat.TimeLeft(TimeSpan.FromSeconds(seconds))})" : "";
        if (m_objMine.Active) m_btnCancel.Text = m_strCancel + left;
        else m_lbConfirm.Text = LocalizeText.Translation(HELP) + left;
    }

    /// <summary>Accepts another player's help automatically, because the player hasn't answered. Returns false if nobody has offered help.</summary>
    internal bool AcceptHelp()
    {
        if (!OffersHelp) return false;
        m_onResurrection?.Invoke();
        SelfClose();
        return true;
    }

    protected override void OnClose()
    {
        m_fClosed = Clock.RealTime;
        base.OnClose();
    }

    void ShowOwn()
    {
        m_lbDungeonCount.Active = !RevivalText.World.IsFieldOrTown;
        if (RevivalText.Here() is { } text) (m_lbDescription.Text, m_lbDungeonCount.Text) = (text.First, text.Count);
    }

    void ShowStones()
    {
        var revive = ConfigManager.Instance.config.revive;
        int stone = RevivalText.InTimeSpace ? revive.WyrmholdXReviveItemID : revive.NormalReviveItemID;
        m_texIcon.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(stone));
        m_lbTicketCount.Text = RevivalText.StoneCountText;
        // If no revival is left, the number of stones doesn't matter.
        m_lbTicketCount.Active = m_texIcon.Active = RevivalText.World.IsFieldOrTown || RevivalText.Left is RevivalText.NO_LIMIT or > 0;
    }

    [Bound]
    void OnClickCancel() => Answer(m_onCancel);

    [Bound]
    void OnClickResurrection() => Answer(m_onResurrection);

    void Answer(Action? action)
    {
        if (Clock.RealTime < m_fDeaf) return;
        action?.Invoke();
        SelfClose();
    }

    /// <param name="strOtherName">The player who offers help or needs it; empty when it is about the player's own revival.</param>
    /// <param name="nFallen">Instance id of the player who needs help; 0 for none.</param>
    public readonly record struct RevivalParam(Action? onResurrection, Action? onCancel, string strOtherName = "", int nFallen = 0);
}
