namespace Ardo.Data;

/// <summary>The remaining uses of zone triggers for each character.</summary>
public sealed class TriggerUserData
{
    public Dictionary<long, Dictionary<int, TriggerInfo>> ListCharacterTrigger = [];

    public sealed class TriggerInfo
    {
        public int TriggerID;
        public long RefeatTime;
        public int UseCount;
    }
}
