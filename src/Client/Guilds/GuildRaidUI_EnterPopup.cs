using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using dungeon_step_meta;

namespace Ardo.Guilds;

/// <summary>Asks for confirmation before guild keys are spent to open a guild raid.</summary>
public sealed class GuildRaidUI_EnterPopup : UIBase2D, IUIParam<GuildRaidUI_EnterPopup.PopupParam>
{
    const int ASK = 57192;

    public TextureWidget m_texItemIcon = null!;
    public Label m_lbItemName = null!, m_lbItemCount = null!, m_lbNotice = null!;
    public Button m_btnOK = null!;

    PopupParam m_param;

    /// <summary>Whether the player has confirmed. The popup then stays until the zone changes, or the server refuses.</summary>
    bool m_bAccepted;

    /// <param name="dungeonStepMeta">The raid step to open.</param>
    /// <param name="onOKCallback">Called after the confirmation if the guild has enough keys.</param>
    public readonly record struct PopupParam(dungeon_step_data dungeonStepMeta, Action onOKCallback);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildRaidEnterPopup;

    /// <summary>Closes the popup if another member has opened the raid step meanwhile, so that nobody pays twice.</summary>
    public override void Initialize() => On<Message.GuildPageRefresh>(() =>
    {
        if (!m_bAccepted && m_param.dungeonStepMeta is { } step && GuildManager.Instance.IsRaidRoomPlaying(step.Zone_meta_id)) SelfClose();
    });

    public void Set(PopupParam param)
    {
        (m_param, m_bAccepted) = (param, false);
        dungeon_step_data step = param.dungeonStepMeta;
        if (step.Need_money_type == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage($"Invalid dungeon step need_money_type >> {step.Need_money_type}");
            SelfClose();
            return;
        }
        m_texItemIcon.mainTexture = ItemManager.GetIconTexture(GameDataFunc.GetMoneyTextureName(step.Need_money_type));
        m_lbItemName.Text = GameDataFunc.GetMoneyLocalizeName(step.Need_money_type);
        m_lbItemCount.Text = UiFormat.Ratio(GuildManager.Instance.GetGuildMoneyKey(), step.Need_money_count);
        m_lbNotice.Text = LocalizeText.Translation(ASK, step.Need_money_count);
    }

    [Bound]
    void OnClickOK()
    {
        if (!InventoryManager.CheckPriceAndShowMessage(m_param.dungeonStepMeta.Need_money_type, m_param.dungeonStepMeta.Need_money_count)) return;
        m_bAccepted = true;
        m_param.onOKCallback();
    }
}
