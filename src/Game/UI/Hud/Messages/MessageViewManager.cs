namespace Korvath;

/// <summary>The column of messages: a queue behind the few that are on the screen, and one line with the present task.</summary>
public class MessageViewManager : Component
{
    /// <summary>What is on the screen, the oldest first.</summary>
    public Rows<MessageView> notifications;

    public List<MessageParams> paramsList = [];

    /// <summary>The task counts too.</summary>
    public int notificationsMaxCount = 3;

    public RectTransform messagesRoot;

    /// <summary>Where gains show instead, off the heads that the player aims at.</summary>
    [Optional] public RectTransform gainsRoot;

    /// <summary>So wide are words there at most, or they would run into the messages in the middle.</summary>
    public float gainsTextWidth = 430;

    public Vector2 topPosition = new(0, -150);
    public Vector2 underTimerPosition = new(0, -136);

    /// <summary>Gains share their corner with the offers of the hub.</summary>
    public Vector2 gainsPosition = new(-28, -100);
    public Vector2 underOfferButtonsPosition = new(-28, -266);

    private readonly List<MessageQueueItem> _notificationsQueue = [];

    public static MessageViewManager? Instance => SceneInstance<MessageViewManager>.Get();

    private bool HasTask
    {
        get
        {
            foreach (var view in notifications)
                if (view.type == GameMessageType.TaskMessage)
                    return true;
            return false;
        }
    }

    public void UpdatePosition(MessagesPosition positionType)
    {
        messagesRoot.AnchoredPosition = positionType == MessagesPosition.UnderTimer ? underTimerPosition : topPosition;
        gainsRoot.OrNone()?.AnchoredPosition = positionType == MessagesPosition.UnderOfferButtons ? underOfferButtonsPosition : gainsPosition;
    }

    /// <summary>Queues a message. A show time of 0 leaves it to the type's own.</summary>
    public void ShowNotification(GameMessageType type, GameMessageGroup group, int count, Func<string>? words = null, int skinGrade = 0, float showTime = 0) =>
        AddMessage(new MessageQueueItem { type = type, group = group, count = count, words = words, skinGrade = skinGrade, showTime = showTime });

    /// <summary>An important message goes behind the first important one that waits, if there is any, else to the end.
    /// Of a kind that waits already the sum is told: who gathers what a boss has left would read about it for half a minute.</summary>
    public void AddMessage(MessageQueueItem item)
    {
        if (item.count > 0 && _notificationsQueue.Find(item.IsOfTheSameKind) is { } sum)
        {
            sum.count += item.count;
            return;
        }
        var important = _notificationsQueue.FindIndex(static waiting => waiting.group == GameMessageGroup.Important);
        if (important >= 0 && item.group == GameMessageGroup.Important)
            _notificationsQueue.Insert(important + 1, item);
        else
            _notificationsQueue.Add(item);
    }

    /// <summary>Shows the task at once, past the queue.</summary>
    public void ShowTaskMessage(string localizationKey) => ShowNotificationForced(GameMessageType.TaskMessage, GameMessageGroup.Important, localizationKey);

    /// <summary>Ask in each frame: a place that speaks meanwhile puts its own task there, and takes it away again.</summary>
    public void KeepTaskMessage(string localizationKey)
    {
        if (!HasTask)
            ShowTaskMessage(localizationKey);
    }

    public void ShowNotificationForced(GameMessageType type, GameMessageGroup group, string localizationKey) =>
        AddDirectly(type, group, new MessageQueueItem()).SetMessage(localizationKey);

    /// <summary>As <see cref="ShowTaskMessage"/> with words of the caller's.</summary>
    public void ShowCustomTaskMessage(Func<string> words, float showTime = 0) =>
        AddDirectly(GameMessageType.TaskMessage, GameMessageGroup.Important, new MessageQueueItem { group = GameMessageGroup.Important, showTime = showTime })
            .SetCustomMessage(words);

    public void HideTaskMessage() => RemoveNotification(GameMessageType.TaskMessage);

    /// <summary>Takes away all messages of a type, those that wait too.</summary>
    public void RemoveNotification(GameMessageType type)
    {
        _notificationsQueue.RemoveAll(item => item.type == type);
        for (var i = notifications.Count - 1; i >= 0; i--)
            if (notifications[i].type == type)
                notifications.Remove(notifications[i]);
    }

    public MessageParams? GetParams(GameMessageType type) => paramsList.Find(entry => entry.type == type);

    protected override void OnUpdate()
    {
        if (notifications.Count < notificationsMaxCount && _notificationsQueue.Count > 0)
        {
            var item = _notificationsQueue[0];
            _notificationsQueue.RemoveAt(0);
            ShowQueued(item);
        }
        foreach (var view in notifications)
            view.UpdateTimer();
    }

    private void ShowQueued(MessageQueueItem item)
    {
        var place = PlaceInColumn(item.group);
        var view = Add(item.type, item);
        if (item.type == GameMessageType.TaskMessage)
            view.Transform.SiblingIndex = place;
        else
            view.onTimerEnded.Add(OnTimerEnded);
    }

    private MessageView AddDirectly(GameMessageType type, GameMessageGroup group, MessageQueueItem item)
    {
        var place = PlaceInColumn(group);
        var view = Add(type, item);
        view.Transform.SiblingIndex = place;
        view.onTimerEnded.Add(OnTimerEnded); // faded out, it would keep its line
        return view;
    }

    private MessageView Add(GameMessageType type, MessageQueueItem item)
    {
        var view = notifications.Add();
        var look = ParamsOrPlain(type);
        if (look.isGain && gainsRoot.Exists())
        {
            view.Transform.SetParent(gainsRoot);
            view.message.Rect.WidestFit = gainsTextWidth;
            view.GetComponent<LayoutGroup>()!.Align = new Vector2(1, 0.5f); // a long one would leave the screen
        }
        view.Init(look, item);
        return view;
    }

    /// <summary>A common task stays below an important message that stands last.</summary>
    private int PlaceInColumn(GameMessageGroup group) =>
        group == GameMessageGroup.Common && notifications.Count > 0 && notifications[^1].group == GameMessageGroup.Important ? 1 : 0;

    private MessageParams ParamsOrPlain(GameMessageType type)
    {
        if (GetParams(type) is { } known)
            return known;
        Log.Once(LogLevel.Error, $"Messages of the type {type} have no entry.", this);
        return new MessageParams { type = type, showTime = 3 };
    }

    private void OnTimerEnded(MessageView view)
    {
        view.onTimerEnded.Remove(OnTimerEnded);
        notifications.Remove(view);
    }

    /// <summary>How messages of one type look.</summary>
    public class MessageParams
    {
        public GameMessageType type;
        [SpriteKey] public string substrateSpriteName = "";
        [SpriteKey] public string iconSpriteName = "";
        [TextKey] public string localizationKey = "";

        /// <summary>Something that the player has earned or found.</summary>
        public bool isGain;

        /// <summary>Seconds at least: long words stay until they have been read. 0 stays until it is taken away.</summary>
        public float showTime;
    }

    /// <summary>A message that waits.</summary>
    public class MessageQueueItem
    {
        public GameMessageType type;
        public GameMessageGroup group;
        public int count;

        /// <summary>Stand before the type's own text.</summary>
        public Func<string>? words;

        public float showTime;
        public int skinGrade;

        public bool IsOfTheSameKind(MessageQueueItem other) =>
            (type, skinGrade, words?.Invoke()) == (other.type, other.skinGrade, other.words?.Invoke());
    }
}
