/*
 * Lets the player use a proposal item: he picks a friend in one list and a prepared text in the
 * other, and each choice redraws the preview. Initialize connects the lists and the search field,
 * and Set then fills them for one item. Searches go through CommunityManager, whose
 * CommunityFriendRefresh message makes RefreshList fill the friends again. The final request
 * carries the item, the friend and the index of the text.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_define;
using unit_meta;

namespace Ardo.Social;

/// <summary>Proposes to a friend: the player selects the friend and one of the prepared texts.</summary>
public sealed class ProposeUI : UIBase2D, IUIParam<ProposeItem>
{
    const int LOOK_FOR = 82409;

    public ItemSlotUI m_ItemSlotUI = null!;
    public Button m_btnProposeRequst = null!;
    public InputField m_inputNickName = null!;
    public RowPool<Person> m_grid = null!;
    public RowPool<int> m_proposePresets = null!;

    /// <summary>A preview of the text that the friend will read.</summary>
    public Label m_lbPreSet = null!;

    ProposeItem m_ProposeItem;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ProposePopup;

    public override void Initialize()
    {
        m_inputNickName.Placeholder = LocalizeText.Translation(LOOK_FOR);
        m_inputNickName.CharacterLimit = ConfigManager.Instance.config.pc_name_length_max;
        m_inputNickName.Submitted.Add(OnClickSearch);
        On<Message.CommunityFriendRefresh>(message => RefreshList(message.strSearch));
        m_grid.Chosen.Add(_ => ShowLetter());
        m_proposePresets.Chosen.Add(_ => ShowLetter());
    }

    public void Set(ProposeItem param)
    {
        m_ProposeItem = param;
        m_ItemSlotUI.Set(param.DBID);
        // The text is chosen before RefreshList, because ShowLetter reads that choice there. The
        // friend can be chosen only once the list is filled.
        m_proposePresets.Fill(ProposePresetString.Keys);
        m_proposePresets.Choose(key => key == 0);
        RefreshList("");
        m_grid.Choose(friend => friend.DbId == param.Friend);
        m_inputNickName.Value = "";
        // The friends that are already known are visible by now; the answer to this request fills
        // the list again.
        NetworkManager.Instance?.cq_social_list(social_relationship._friend, "");
    }

    /// <summary>Shows all friends, or those that a search has found. A search without a result doesn't change the list.</summary>
    void RefreshList(string strSearch)
    {
        Friend model = DataManager.Instance.Access<Friend>();
        if (strSearch.Length > 0 && model.ListFiltered.Count == 0) return;
        m_grid.Fill((strSearch.Length > 0 ? model.ListFiltered : model[social_relationship._friend])
            .Where(friend => MetaTable.Instance.Get<unit_data>(friend.nMetaId) is not null).Select(Person.Of));
        ShowLetter();
    }

    void ShowLetter()
    {
        const int CHOOSE = 57222;
        m_btnProposeRequst.DisabledReason = m_grid.HasChosen ? "" : LocalizeText.Translation(CHOOSE);
        // Until a friend is chosen, "…" stands in for his name.
        m_lbPreSet.Text = ProposePresetString.GetPreset(m_proposePresets.ChosenData, m_grid.ChosenData?.Name ?? "…",
            DataManager.Instance.Player?.UnitName ?? "");
    }

    [Bound]
    void OnClickSearch()
    {
        // SendFriendList trims the text, so one that consists of spaces passes this check and
        // requests the complete list.
        if (m_inputNickName.Value.Length > 0) CommunityManager.Instance.SendFriendList(FriendUI.eFRIEND_TYPE.GameFriend, m_inputNickName.Value);
    }

    [Bound]
    void OnClickRefresh()
    {
        m_inputNickName.Value = "";
        CommunityManager.Instance.SendFriendList(FriendUI.eFRIEND_TYPE.GameFriend, "");
    }

    [Bound]
    void OnClickProposeRequest()
    {
        // The server gets the index of the text, not its words. The cast limits that index to 127.
        if (m_grid.ChosenData is { } friend)
            NetworkManager.Instance?.cq_couple_ask_out(m_ProposeItem.DBID, m_ProposeItem.MetaID, friend.DbId, friend.Name, (sbyte)m_proposePresets.ChosenData);
    }
}
