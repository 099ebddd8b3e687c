using Ardo.Data;
using contentsopenlevel_meta;

namespace Ardo.Quests;

/// <summary>A skill, a dungeon or a skill slot that a level unlocks.</summary>
public sealed class LevelContentsPreviewData : PreviewData
{
    const int FROM_LEVEL = 23582;

    public int nLevel;
    public contents_type_e contentType;

    public override string GetStrOpenCondition() => $"{LocalizeText.Translation(FROM_LEVEL)} {nLevel}";

    public override int GetConditionValue() => nLevel;

    public override int GetOpenType() => 0;
}
