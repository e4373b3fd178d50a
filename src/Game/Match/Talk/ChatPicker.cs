namespace Strivane.Game;

/// <summary>The preset lines: those of the match, or those that are said after it.</summary>
public class ChatPicker(ITalk talk, bool isGameOver) : Picker("ChatOptions", narrowestCell: 260, cellHeight: 84)
{
    readonly List<ChatOption> listChatOptions = [];

    static PresetChat Presets => GameManager.Instance.dataManager.appJSONData.preset_chat;

    public void OnClickSend(int msgIndex)
    {
        talk.Say(listChatOptions[msgIndex].Line, isGameOver);
        Sent.Raise();
    }

    protected virtual ChatOption CreateCell(string name) => new(name);

    protected override void OnWake() => CreateCells();
    protected override void OnShow() => RefreshCells();

    // Both lists have as many cells as there are lines for the match.
    void CreateCells()
    {
        foreach (var index in Enumerable.Range(0, Presets.inGameValues.Count))
        {
            listChatOptions.Add(Cells.Add(CreateCell($"CellChat{index}")));
            listChatOptions[index].SetData(index, OnClickSend);
        }
    }

    void RefreshCells()
    {
        var lines = isGameOver ? Presets.postGameValues : Presets.inGameValues;
        foreach (var (index, cell) in listChatOptions.Index())
        {
            cell.Active = index < lines.Count;
            if (cell.Active) cell.SetMsg(lines[index]);
        }
    }
}
