using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.Items;

/// <summary>Converts transcendence experience into capsules, each of which counts as a failed attempt when used.</summary>
public sealed class MakeCapsuleUI : UIBase2D
{
    const int HELD = 82752, TOO_LITTLE = 82755;

    public Label m_lbName = null!, m_lbHeld = null!, m_lbCost = null!;
    public SetCountUI m_count = null!;
    public TextureWidget m_texIcon = null!;

    /// <summary>Shows the player's transcendence experience as a share of the amount that one item costs.</summary>
    public Bar m_bar = null!;

    static int Held => DataManager.Instance.Player?[SyncVar.PC_TRANSCEND_EXP] ?? 0;

    static int Cost => ConfigManager.Instance?.GetTranscendExpItemNeedExp() ?? 0;

    /// <summary>The number of items for which the player's experience suffices, but at least 1.</summary>
    static int Most => Cost == 0 ? 1 : Math.Max(1, Held / Cost);

    /// <summary>The experience that the selected number of items costs.</summary>
    long Price => (long)Cost * m_count.GetNowCount();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemMakeCapsule;

    public override void Initialize()
    {
        On(m_count.Changed, ShowCost);
        Watch(() => Held, _ => OnRefresh());
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        item_data? jar = MetaTable.Instance.Get<item_data>(ConfigManager.Instance?.config.transcend.transcendequip_equip_exp_item_meta_id ?? 0);
        m_lbName.Text = jar?.ItemName ?? "";
        m_texIcon.mainTexture = ItemManager.GetIconTexture(jar);
        m_count.Initialzie(Most);
    }

    protected override void OnRefresh() => m_count.SetMaxCount(Most);

    void ShowCost()
    {
        m_lbHeld.Text = LocalizeText.Translation(HELD, UiFormat.Number(Held));
        m_lbCost.Text = UiFormat.Number(Price);
        m_lbCost.Color = Held < Price ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White;
        m_bar.Value = Cost == 0 ? 0 : Math.Min(1, Held / (float)Cost);
    }

    [Bound]
    void OnConfirm()
    {
        if (Held < Price) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_LITTLE));
        else NetworkManager.Instance?.cq_transcend_capsule_make(m_count.GetNowCount());
    }
}
