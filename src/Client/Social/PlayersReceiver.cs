using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_rank;

namespace Ardo.Social;

/// <summary>Receives the results of character searches, and the details of other characters.</summary>
sealed class PlayersReceiver : FeatureReceiver
{
    const int NOT_SAVED = 23258;

    /// <summary>Tells the player that the server has refused the introduction for his profile.</summary>
    void PROFILE_INTRODUCE_LENGTH(ArdoPacket packet) => MsgBoxUI.Show("", LocalizeText.Translation(NOT_SAVED));

    void sa_search_character(sa_search_character answer)
    {
        Model<Search>().SetData(answer.Total_count, answer.Search_character_infos);
        MessageSender.Instance.CommunitySearchCharacter();
        MessageSender.Instance.CharSearchCharacter();
    }

    void sa_zone_other_character_info2(sa_zone_other_character_info2 answer)
    {
        if (answer.CharacterInfo is not { } info) return;

        // The message leaves out values of 0, so those of the previous character have to be cleared first.
        Model<CharacterInfo>().Release();
        Model<CharacterInfo>().Set(info, answer.Costumes_count, answer.Growth_info);
        if (UIManager.Instance is not { } windows) return;
        bool isMine = Model<CharacterInfo>().IsMine;
        if (isMine && windows.IsOpenUI(eUI_TYPE.GuideGrowUp))
        {
            MessageSender.Instance.GuideGetGrowUpInfo();
            return;
        }
        eUI_TYPE page = isMine ? eUI_TYPE.ShowMyInforMation : eUI_TYPE.ShowInforMation;
        // If the window is open already, it may lie below the ranking list, so the ranking list is closed.
        if (windows.IsOpenUI(page) && !windows.IsHide(page))
        {
            windows.Close(eUI_TYPE.RankingSeasonPopup);
            windows.Refresh(page);
        }
        else windows.Open<IWindow, UIEmptyParam>(page, default);
    }

    void sn_other_rank_infos(sn_other_rank_infos notice)
    {
        Model<CharacterInfo>().SetRank(notice.Rank_infos);
        UIManager.Instance?.Refresh(eUI_TYPE.ShowMyInforMation);
        UIManager.Instance?.Refresh(eUI_TYPE.ShowInforMation);
    }

    void sa_simple_pc_info(sa_simple_pc_info answer)
    {
        Model<CharacterInfo>().SetSimpleInfo(answer.Simple_pc_info_list ?? []);
        UIManager.Instance?.Refresh(eUI_TYPE.UserChoiceMulti);
        UIManager.Instance?.Refresh(eUI_TYPE.UserChoiceMenu);
    }
}
