namespace Ardo.Core;

/// <summary>Something that happened in the game, carried from its poster to the handler of its code.</summary>
public interface IMessage
{
    eMESSAGE_CATE GetCate();

    eMESSAGE_CODE GetCode();
}
