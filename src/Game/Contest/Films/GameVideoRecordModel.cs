namespace Game;

/// <summary>Hers and the rivals' films, each a text of its own.</summary>
public sealed class GameVideoRecordData : IStateData
{
    /// <summary>Oldest first.</summary>
    public List<string> myRecordVideoList = [];

    /// <summary>What she has saved a film of, each apparatus once.</summary>
    public List<ContestType> myPlayedContestTypeList = [];

    /// <summary>A film for each rival, by her number. It also says how she looks.</summary>
    public List<string> RankVideoList = [];
    public string newestVideo = "";
    public string SaveStr = "";

    public string GetStateName() => "GameVideoState";
}

/// <summary>Keeps the films, and with them the rivals, so that each of them is the same girl for ever.</summary>
public sealed class GameVideoRecordModel : StateModel<GameVideoRecordData>
{
    public List<string> MyRecordVideoList { get => _data.myRecordVideoList; set => Keep(() => _data.myRecordVideoList = value); }
    public List<ContestType> MyPlayedContestTypes { get => _data.myPlayedContestTypeList; set => Keep(() => _data.myPlayedContestTypeList = value); }
    public List<string> RankVideoList { get => _data.RankVideoList; set => Keep(() => _data.RankVideoList = value); }
    public string MyNewestVideo { get => _data.newestVideo; set => Keep(() => _data.newestVideo = value); }

    public void AddMyRankVideo(string playerVideoData, ContestType pVideoDataContestType) => Keep(() =>
    {
        _data.myRecordVideoList.Add(playerVideoData);
        if (!_data.myPlayedContestTypeList.Contains(pVideoDataContestType)) _data.myPlayedContestTypeList.Add(pVideoDataContestType);
    });

    /// <summary>Her newest film is kept twice, for her fans see it on their board: what changes in one changes in both.</summary>
    public void UpdateMyVideo(string newData, int index)
    {
        if (index >= 0 && _data.myRecordVideoList.ElementAtOrDefault(index) == _data.newestVideo) _data.newestVideo = newData;
        Replace(_data.myRecordVideoList, newData, index);
    }

    public void UpdateNewestVideo(string newData)
    {
        Replace(_data.myRecordVideoList, newData, _data.myRecordVideoList.IndexOf(_data.newestVideo));
        MyNewestVideo = newData;
    }

    public void UpDateRankVideo(string newData, int index) => Replace(_data.RankVideoList, newData, index);

    /// <summary>Deletes one of her films. If it was the newest, her fans now see the newest one that is left.</summary>
    public void RemoveMyRankVideo(int pIndex)
    {
        if (pIndex < 0 || pIndex >= _data.myRecordVideoList.Count) return;
        Keep(() =>
        {
            var films = _data.myRecordVideoList;
            // Where the films of two computers have come together, the newest needn't be the last.
            var newest = films[pIndex] == _data.newestVideo || pIndex == films.Count - 1 && !films.Contains(_data.newestVideo);
            films.RemoveAt(pIndex);
            if (newest) _data.newestVideo = GetMyNewVideo();
        });
    }

    public string GetMyNewVideo() => _data.myRecordVideoList.Count == 0 ? "" : _data.myRecordVideoList[^1];

    void Replace(List<string> films, string film, int index)
    {
        if (index >= 0 && index < films.Count) Keep(() => films[index] = film);
    }

    void Keep(Action change)
    {
        change();
        Save();
    }
}
