/*
 * Writes each answer into the title model first and notifies the window afterwards, because the
 * pages read the model again when they are told of a change.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_event;

namespace Ardo.Progression;

/// <summary>Handles the server's messages about titles.</summary>
sealed class TitlesReceiver : FeatureReceiver
{
    const int NEW_TITLE = 20180;

    void sa_title_list(sa_title_list answer)
    {
        Title titles = Model<Title>();
        titles.SetConductRewardStep(answer.Title_reward_step);
        titles.SetAcquiredTitles(answer);
        UIManager.Instance?.Refresh(eUI_TYPE.TitleMain);
    }

    void sn_title_add(sn_title_add notice)
    {
        Model<Title>().AddNewTitle(notice.Title_meta_id, (TitleType_e)notice.Add_type, notice.Get_date, notice.Expire_date);
        MessageSender.Instance.TitleAddNew(notice.Title_meta_id, (TitleType_e)notice.Add_type);
        // At most one reaction follows: the title named in the configuration only reloads the
        // list, an achievement title is announced by its own message, and another title gets a
        // feedback line if it has a name.
        if (notice.Title_meta_id == ConfigManager.Instance.config.do_not_notify_get_title) NetworkManager.Instance?.cq_title_list();
        else if (Model<Title>().GetTitleItem(notice.Title_meta_id).bAcheivement) MessageSender.Instance.TitleAcheivement(notice.Title_meta_id);
        else if (Title.GetTitleNameColor(notice.Title_meta_id) is { } name) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEW_TITLE, name));
    }

    void sa_title_equip(sa_title_equip answer)
    {
        Model<Title>().SetEquipTitle(answer.Title_meta_id);
        // The character may not be in the world; the model is updated and the message sent all the
        // same.
        if (UnitManager.Instance?.PC?.p_UnitData is { } player)
        {
            player.Title = answer.Title_meta_id;
            MessageSender.Instance.GameUpdateUnitStatusTitle(player.InstantID);
        }
        MessageSender.Instance.TitleEquip(answer);
    }

    void sa_title_activate(sa_title_activate answer)
    {
        Model<Title>().SetActiveTitle(answer.Title_meta_id, answer.Title_type);
        MessageSender.Instance.TitleActivate(answer);
    }
}
