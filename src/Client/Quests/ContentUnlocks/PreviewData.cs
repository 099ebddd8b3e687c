namespace Ardo.Quests;

/// <summary>A feature that the player hasn't unlocked yet: its icon and text in a list, and the condition that unlocks it.</summary>
public abstract class PreviewData
{
    public const string FRAME_SKILL = "frame_skill", FRAME_SKILL_PASSIVE = "frame_skill_passive";

    /// <summary>Value of <see cref="eJob"/> for a feature that every class gets.</summary>
    public const int ALL_JOBS = 99999;

    /// <summary>Meta id of the skill, dungeon, slot or quest.</summary>
    public int nMetaID;
    public string strSprite = "", strSpriteFrame = FRAME_SKILL, strText = "";
    public int eJob = ALL_JOBS;

    public abstract string GetStrOpenCondition();

    public abstract int GetConditionValue();

    /// <summary>Returns the type of the condition: 0 for a level, 1 for a quest.</summary>
    public abstract int GetOpenType();
}
