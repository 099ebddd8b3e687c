using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.Items;

/// <summary>Converts transcendence experience into items that store it.</summary>
public sealed class MakeCapsuleUI : UIBase2D
{
    const int HELD = 82752, TOO_LITTLE = 82755;

    public Label m_lbName = null!, m_lbHeld = null!, m_lbCount = null!, m_lbCost = null!;
    public Button m_btnLess = null!, m_btnMore = null!;
    public TextureWidget m_texIcon = null!;

    /// <summary>Shows the player's transcendence experience as a share of the amount that one item costs.</summary>
    public Bar m_bar = null!;

    int m_nCount = 1;

    static int Held => DataManager.Instance.Player?[SyncVar.PC_TRANSCEND_EXP] ?? 0;

    static int Cost => ConfigManager.Instance?.GetTranscendExpItemNeedExp() ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemMakeCapsule;

    public override void Initialize() => Watch(() => Held, _ => Choose(m_nCount));

    protected override void OnOpen()
    {
        base.OnOpen();
        item_data? jar = MetaTable.Instance.Get<item_data>(ConfigManager.Instance?.config.transcend.transcendequip_equip_exp_item_meta_id ?? 0);
        m_lbName.Text = jar?.ItemName ?? "";
        m_texIcon.mainTexture = ItemManager.GetIconTexture(jar);
        Choose(1);
    }

    protected override void OnRefresh() => Choose(m_nCount);

    /// <summary>Selects the number of items: at least 1, and at most as many as the player's experience suffices for.</summary>
    void Choose(int count)
    {
        int most = Math.Max(1, Cost == 0 ? 1 : Held / Cost);
        m_nCount = Math.Clamp(count, 1, most);
        StepButtons.Show(m_btnLess, m_btnMore, m_nCount, 1, most);
        m_lbCount.Text = UiFormat.Number(m_nCount);
        m_lbHeld.Text = LocalizeText.Translation(HELD, UiFormat.Number(Held));
        m_lbCost.Text = UiFormat.Number((long)Cost * m_nCount);
        m_lbCost.Color = Held < (long)Cost * m_nCount ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White;
        m_bar.Value = Cost == 0 ? 0 : Math.Min(1, Held / (float)Cost);
    }

    [Bound]
    void OnMore() => Choose(m_nCount + 1);

    [Bound]
    void OnLess() => Choose(m_nCount - 1);

    [Bound]
    void OnConfirm()
    {
        if (Held < (long)Cost * m_nCount) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_LITTLE));
        else NetworkManager.Instance?.cq_transcend_capsule_make(m_nCount);
    }
}
