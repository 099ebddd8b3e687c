namespace Ardo.Data;

/// <summary>The texts that are needed before any asset bundle is loaded.</summary>
public sealed class SystemTranslationData
{
    public List<stringSystemData> stringData { get; set; } = [];

    /// <summary>A text in all languages.</summary>
    public sealed class stringSystemData
    {
        public int Id { get; set; }

        public string Korean { get; set; } = "";

        public string English { get; set; } = "";

        public string Japanese { get; set; } = "";

        public string Chinese { get; set; } = "";

        public string Thai { get; set; } = "";

        public string Vietnamese { get; set; } = "";

        public string Chinesetraditional { get; set; } = "";
    }
}
