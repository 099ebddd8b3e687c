using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Social;

/// <summary>Receives the messages about proposals and couples.</summary>
sealed class CouplesReceiver : FeatureReceiver
{
    const int ASKED_OUT = 83165, SAID_YES = 901010430, SAID_NO = 901010431, HAS_PARTED = 901020322;

    void sa_couple_ask_out(sa_couple_ask_out answer)
    {
        UIManager.Instance?.Close(eUI_TYPE.ProposePopup);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ASKED_OUT, Label.Escape(answer.Target_name ?? "")));
    }

    void sa_couple_reply_ask_out(sa_couple_reply_ask_out answer)
    {
        UIManager.Instance?.Close(eUI_TYPE.LoveLetterPopup);
        // The player is part of a couple now, so he can't send the proposal that he was preparing.
        if (answer.Is_apply) UIManager.Instance?.Close(eUI_TYPE.ProposePopup);
        string name = Label.Escape(Model<Friend>().GetFriendInfo(social_relationship._friend, answer.Target_pc_db_id).strCharName ?? "");
        if (answer.Is_apply)
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Couple, Notice1 = LocalizeText.Translation(SAID_YES, name) });
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SAID_NO, name));
    }

    /// <summary>Closes the proposal, because it has expired or its sender is part of a couple by now.</summary>
    void sa_couple_reply_ask_out_refused(ArdoPacket packet) => UIManager.Instance?.Close(eUI_TYPE.LoveLetterPopup);

    void sa_couple_reward(sa_couple_reward answer) => BadgeManager.Instance.RemoveBadge(eBadgeType.MenuCoupleReward, 0);

    void sa_couple_farewell(sa_couple_farewell answer) =>
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(HAS_PARTED, Label.Escape(answer.Target_name ?? "")));

    void sn_couple_modify(sn_couple_modify notice)
    {
        if (notice.Info is { } info) MessageSender.Instance.CommunityCoupleModify(info);
    }
}
