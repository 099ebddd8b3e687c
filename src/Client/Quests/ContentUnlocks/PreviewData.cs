namespace Ardo.Quests;

/// <summary>A content that opens some day: how it looks in a list, and what opens it.</summary>
public abstract class PreviewData
{
    public const string FRAME_SKILL = "frame_skill", FRAME_SKILL_PASSIVE = "frame_skill_passive";

    /// <summary>The content is for every class.</summary>
    public const int ALL_JOBS = 99999;

    /// <summary>The skill, dungeon, slot or quest.</summary>
    public int nMetaID;
    public string strSprite = "", strSpriteFrame = FRAME_SKILL, strText = "";
    public int eJob = ALL_JOBS;

    public abstract string GetStrOpenCondition();

    public abstract int GetConditionValue();

    /// <summary>0 for a level, 1 for a quest.</summary>
    public abstract int GetOpenType();
}
