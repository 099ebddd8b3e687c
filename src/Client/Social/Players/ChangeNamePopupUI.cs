using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using item_meta;
using money_meta;
using result_code;

namespace Ardo.Social;

/// <summary>Renames the character or his guild. The name has to be checked before it can be paid for.</summary>
public sealed class ChangeNamePopupUI : UIBase2D, IUIParam<ChangeNameParam>
{
    const int WRONG_LENGTH = 901020808, LENGTH = 901020807, CHECK_FIRST = 71114;

    public Label m_lbTitle = null!;
    public Label m_lbOrder = null!;
    public InputField m_input = null!;
    public Button m_btnCheck = null!;
    public Button m_btnChange = null!;
    public Button m_btnClose = null!;
    public PriceAsset m_Price = null!;

    ChangeNameParam m_param;
    IDisposable? m_refresh;

    /// <summary>The checked name, which the server reserves for the player; empty for none.</summary>
    string m_strName = "";

    ChangeNameType Kind => m_param.eType;

    int Price =>
        Kind == ChangeNameType.PC
            ? ConfigManager.Instance.config.change_character_name_price : ConfigManager.Instance.config.change_guild_name_price;

    public static string NameOf(ChangeNameType kind) => LocalizeText.Translation(kind == ChangeNameType.PC ? 900992189 : 900992188);

    public override eUI_TYPE GetUIType() => eUI_TYPE.NameChangePopup;

    public override void Initialize()
    {
        // Only a checked name can be paid for, so any change of the text updates the buttons.
        m_input.Changed.Add(() =>
        {
            m_btnCheck.isEnabled = m_input.Value != "";
            ShowChange();
        });
        m_refresh = MessageManager.Instance?.On<Message.GameChangeNameRefresh>(OnRefreshName);
        On<Message.GuildOwnChange>(CloseWithoutGuild);
    }

    public override void Destroy() => m_refresh?.Dispose();

    public void Set(ChangeNameParam param)
    {
        m_param = param;
        ConfigManager.Config config = ConfigManager.Instance.config;
        m_lbTitle.Text = NameOf(Kind);
        m_lbOrder.Text = LocalizeText.Translation(LENGTH, config.pc_name_length_min, config.pc_name_length_max);
        m_input.CharacterLimit = config.pc_name_length_max;
        m_input.Value = m_strName = "";
        m_btnCheck.isEnabled = false;
        ShowChange();
        bool ticket = Ticket() != 0;
        m_Price.SetVisible(!ticket);
        m_Price.Set(money_type_e.diamond, Price);
    }

    /// <summary>Releases the name that the server has reserved.</summary>
    protected override void OnClose()
    {
        if (m_strName != "") NetworkManager.Instance?.cq_change_name(Kind, ChangeNameStepType.cancel, m_strName, 0);
        base.OnClose();
    }

    /// <summary>Returns the database id of the item that pays for the change; 0 if the player has none.</summary>
    long Ticket() => DataManager.Instance.Access<Inventory>()
        .GetItemDbIdsFromItemType(Kind == ChangeNameType.PC ? ItemType_e.NameChangeTicket : ItemType_e.GuildNameChangeTicket)
        .FirstOrDefault(id => ItemManager.GetElement(id, out Item.Element item)
        && (m_param.nItemMetaId == 0 || item.MetaId == m_param.nItemMetaId));

    [Bound]
    void OnClickCheck()
    {
        ConfigManager.Config config = ConfigManager.Instance.config;
        string name = m_input.Value = m_input.Value.Trim();
        int fault = Kind == ChangeNameType.GUILD ? UtilStream.isVaildHouseName(name, config.guild_name_length_min)
            : UtilStream.isVaildName(name, config.pc_name_length_min);
        if (fault != 0)
            InGameNoticeUI.ShowFeedbackMessage(
                LocalizeText.Translation(WRONG_LENGTH, NameOf(Kind), config.pc_name_length_min, config.pc_name_length_max));
        else if (Kind == ChangeNameType.PC && MetaFunc.IsTownsperson(name))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation((int)ResultCode_e.FRONT_DUP_NAME));
        else NetworkManager.Instance?.cq_change_name(Kind, ChangeNameStepType.check, name, 0);
    }

    [Bound]
    void OnClickChange()
    {
        long ticket = Ticket();
        if (ticket == 0 && !InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, Price)) return;
        NetworkManager.Instance?.cq_change_name(Kind, ChangeNameStepType.proc, m_strName, ticket);
        // Cleared, because a second tap would request a name that already belongs to the player.
        m_strName = "";
        ShowChange();
    }

    void ShowChange() => m_btnChange.DisabledReason = m_strName != "" && m_input.Value == m_strName ? "" : LocalizeText.Translation(CHECK_FIRST);

    /// <summary>Closes the window for a guild's name when the player is no longer in a guild.</summary>
    void CloseWithoutGuild()
    {
        if (!IsActive || Kind != ChangeNameType.GUILD || DataManager.Instance.Access<Guild>().Info is not null) return;
        // The server would refuse to release the name, since only members can do so.
        m_strName = "";
        SelfClose();
    }

    void OnRefreshName(Message.GameChangeNameRefresh message)
    {
        if (!IsActive) return;
        m_strName = message.StepType == ChangeNameStepType.check ? message.Name : "";
        // The player may have changed the text since the check, so the button is updated.
        ShowChange();
        if (message.StepType == ChangeNameStepType.proc) SelfClose();
    }
}
