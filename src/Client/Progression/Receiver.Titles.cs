/*
 * Applies the server's title answers and notices to the Title model. When a title is added,
 * equipped or activated, the model is changed first and MessageSender is called afterwards, so a
 * listener that reads the model finds the new state. Loading the list only fills the model.
 */
using Ardo.Data;
using ardo_define;
using ardo_msg_event;

namespace Ardo.Net;

// Titles.
public sealed partial class Receiver
{
    void sa_title_list(sa_title_list answer)
    {
        Title titles = Model<Title>();
        titles.SetConductRewardStep(answer.Title_reward_step);
        titles.SetAcquiredTitles(answer);
    }

    void sn_title_add(sn_title_add notice)
    {
        Model<Title>().AddNewTitle(notice.Title_meta_id, (TitleType_e)notice.Add_type, notice.Get_date, notice.Expire_date);
        MessageSender.Instance.TitleAddNew(notice.Title_meta_id, (TitleType_e)notice.Add_type);
    }

    void sa_title_equip(sa_title_equip answer)
    {
        Model<Title>().SetEquipTitle(answer.Title_meta_id);
        MessageSender.Instance.TitleEquip(answer);
    }

    void sa_title_activate(sa_title_activate answer)
    {
        Model<Title>().SetActiveTitle(answer.Title_meta_id, answer.Title_type);
        MessageSender.Instance.TitleActivate(answer);
    }
}
