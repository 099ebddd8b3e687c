namespace Ardo.Engine;

/// <summary>A word of a template line as key and value: "size" for "640x380", "hidden" for a flag.</summary>
readonly record struct TemplateSetting(string Key, string Value);
