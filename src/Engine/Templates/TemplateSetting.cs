namespace Ardo.Engine;

/// <summary>A setting in a template line, as key and value. "640x380" gets the key "size", a flag such as "hidden" is its own key.</summary>
readonly record struct TemplateSetting(string Key, string Value);
