namespace Ardo.Quests;

/// <summary>The changes of a quest that are presented to the player.</summary>
public enum eEVENT
{
    New = 0,
    Refresh = 1,
    Cancel = 2,
    Leave = 3,
    Rewardable = 4,
    RewardComplete = 5,
    RewardGet = 6,
    Result = 7,
    Renew = 8,
    Remove = 9,
    Request = 10,
    Accept = 11,
    Provide = 12,
    RequestReward = 13,
    GroupInfo = 14,
    GroupUpgrade = 15,
    UpdateList = 16,
}
