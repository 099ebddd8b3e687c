namespace Ardo.Core;

/// <summary>A letter in the prefix tree of forbidden words.</summary>
public sealed class SlangNode
{
    readonly Dictionary<char, SlangNode> m_Hash = [];

    /// <summary>Whether a word ends at this letter.</summary>
    public bool IsLeafNode { get; set; }

    public SlangNode AddChild(char c) => m_Hash.TryGetValue(c, out SlangNode? child) ? child : m_Hash[c] = new();

    public SlangNode? FindChild(char c) => m_Hash.GetValueOrDefault(c);
}
